export { AlbumScreen as default } from '@/features/agent-profile/AlbumScreen';
