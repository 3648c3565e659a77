export { CreateBountyScreen as default } from '@/features/bounty/CreateBountyScreen';
