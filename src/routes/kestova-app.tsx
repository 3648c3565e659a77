export { KestovaAppScreen as default } from '@/features/agent-apps/KestovaAppScreen';
