export { WebViewScreen as default } from '@/features/content/WebViewScreen';
