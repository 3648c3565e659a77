export { KDateEntryScreen as default } from '@/features/agent-apps/KDateEntryScreen';
