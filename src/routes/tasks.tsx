export { TaskCenterScreen as default } from '@/features/me/TaskCenterScreen';
