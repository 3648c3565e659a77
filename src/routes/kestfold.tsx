export { HomeScreen as default } from '@/features/agent-creation/HomeScreen';
