export { UserProfileRoute as default } from '@/features/me/UserProfileRoute';
