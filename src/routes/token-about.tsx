export { TokenAboutScreen as default } from '@/features/tokens/TokenAboutScreen';
