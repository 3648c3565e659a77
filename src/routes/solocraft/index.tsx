export { SolocraftScreen as default } from '@/features/agent-apps/SolocraftScreen';
