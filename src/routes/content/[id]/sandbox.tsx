export { PlayableSandboxScreen as default } from '@/features/content/PlayableSandboxScreen';
