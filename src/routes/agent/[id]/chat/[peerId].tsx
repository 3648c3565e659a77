export { AgentChatThreadScreen as default } from '@/features/agent-apps/AgentChatThreadScreen';
