export { ChatArchiveScreen as default } from '@/features/bounty/ChatArchiveScreen';
