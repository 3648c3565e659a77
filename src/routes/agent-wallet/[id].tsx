export { AgentWalletScreen as default } from '@/features/tokens/AgentWalletScreen';
