export { KBountyScreen as default } from '@/features/agent-apps/KBountyScreen';
