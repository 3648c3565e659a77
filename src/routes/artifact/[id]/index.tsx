export { ArtifactDetailScreen as default } from '@/features/agent-profile/ArtifactDetailScreen';
