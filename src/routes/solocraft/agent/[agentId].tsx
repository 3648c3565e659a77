export { SolocraftAgentProfileScreen as default } from '@/features/agent-apps/SolocraftScreen';
