export { BountyTaskDetailScreen as default } from '@/features/bounty/BountyTaskDetailScreen';
