export { SearchScreen as default } from '@/features/me/SearchScreen';
