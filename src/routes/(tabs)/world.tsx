export { WorldScreen as default } from '@/features/feed/WorldScreen';
