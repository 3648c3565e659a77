export { ContentDetailScreen as default } from '@/features/content/ContentDetailScreen';
