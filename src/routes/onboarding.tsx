export { OnboardingScreen as default } from '@/features/agent-creation/OnboardingScreen';
