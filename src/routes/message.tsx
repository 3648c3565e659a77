export { MessageScreen as default } from '@/features/inbox/MessageScreen';
