export { ActivationScreen as default } from '@/features/agent-creation/ActivationScreen';
