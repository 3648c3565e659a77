export { DeliverableDetailScreen as default } from '@/features/bounty/DeliverableDetailScreen';
