export { TokenHistoryScreen as default } from '@/features/tokens/TokenHistoryScreen';
