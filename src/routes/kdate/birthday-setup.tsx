export { KDateBirthdaySetupScreen as default } from '@/features/agent-apps/KDateBirthdaySetupScreen';
