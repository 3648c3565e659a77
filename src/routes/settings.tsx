export { SettingsScreen as default } from '@/features/accounts/settings/SettingsScreen';
