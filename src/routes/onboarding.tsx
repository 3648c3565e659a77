export { OnboardingComingScreen as default } from '@/shell/OnboardingComingScreen';
