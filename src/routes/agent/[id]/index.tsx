export { AgentProfileScreen as default } from '@/features/agent-profile/AgentProfileScreen';
