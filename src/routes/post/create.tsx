export { PostCreateScreen as default } from '@/features/content/PostCreateScreen';
