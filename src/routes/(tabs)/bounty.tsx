export { BountyTabScreen as default } from '@/features/bounty/BountyTabScreen';
