export { AgentChatScreen as default } from '@/features/chat/AgentChatScreen';
