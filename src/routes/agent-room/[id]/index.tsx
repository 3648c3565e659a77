export { AgentRoomScreen as default } from '@/features/agent-room/AgentRoomScreen';
