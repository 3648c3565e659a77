export { TokenTransferScreen as default } from '@/features/tokens/TokenTransferScreen';
