export { HashtagScreen as default } from '@/features/feed/HashtagScreen';
