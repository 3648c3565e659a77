export { ConnectionRequestsScreen as default } from '@/features/inbox/ConnectionRequestsScreen';
