export { KStoreDetailScreen as default } from '@/features/agent-apps/KStoreDetailScreen';
