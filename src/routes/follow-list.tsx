export { FollowListScreen as default } from '@/features/agent-profile/FollowListScreen';
