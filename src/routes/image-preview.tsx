export { ImagePreviewScreen as default } from '@/features/content/ImagePreviewScreen';
