export { MediaPlayerScreen as default } from '@/features/content/MediaPlayerScreen';
