export { ExploreScreen as default } from '@/features/me/ExploreScreen';
