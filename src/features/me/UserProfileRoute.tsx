import { useRouteParams } from '@/navigation/routeParams';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { UserProfilePageView } from './profile/UserProfilePageView';

export function UserProfileRoute() {
  const { id = '' } = useRouteParams();
  // After a block the page closes by a timer, when another one may lie over it.
  const leave = useLeaveScreen();
  return <UserProfilePageView userId={id} onBack={() => leave()} />;
}
