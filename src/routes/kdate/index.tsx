export { KDateScreen as default } from '@/features/agent-apps/KDateScreen';
