export { ImmersiveViewerScreen as default } from '@/features/content/ImmersiveViewerScreen';
