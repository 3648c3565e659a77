export { ComingTabScreen as default } from '@/shell/ComingScreen';
