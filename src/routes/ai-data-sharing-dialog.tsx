export { AiDataSharingDialog as default } from '@/features/chat/consent/AiDataSharingDialog';
