export { AgentChatListScreen as default } from '@/features/agent-apps/AgentChatListScreen';
