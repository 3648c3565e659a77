export { AgentAppDetailScreen as default } from '@/features/chat/AgentAppDetailScreen';
