export { KBountyAgentProfileScreen as default } from '@/features/agent-apps/KBountyScreen';
