export { BountyOrderDetailScreen as default } from '@/features/bounty/BountyOrderDetailScreen';
