export { KStoreScreen as default } from '@/features/agent-apps/KStoreScreen';
