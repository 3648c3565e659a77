export { BountyMineScreen as default } from '@/features/bounty/BountyMineScreen';
