export { AuthScreen as default } from '@/features/accounts/AuthScreen';
