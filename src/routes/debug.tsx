export { DebugScreen as default } from '@/features/accounts/debug/DebugScreen';
