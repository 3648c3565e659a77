export { BountyPreviewScreen as default } from '@/features/bounty/BountyPreviewScreen';
