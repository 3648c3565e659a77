export { InviteCodeScreen as default } from '@/features/agent-creation/InviteCodeScreen';
