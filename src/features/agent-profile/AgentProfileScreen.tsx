/*
 * Gives the shared agent profile a page of its own. The id comes from the route and the insets
 * from the device, and a visit is recorded for the agent shown.
 */
import { useEffect } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getEventBuffer } from '@/features/feed/shared/getEventBuffer';
import { buildAgentProfilePath } from '@/navigation/paths';
import { useRouteParams } from '@/navigation/routeParams';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { AgentProfileContentView } from './shared/AgentProfileContentView';

export function AgentProfileScreen() {
  const { id = '' } = useRouteParams();
  const { top, bottom } = useSafeAreaInsets();
  // After a block the page leaves by a timer, when another may lie over it already.
  const leave = useLeaveScreen();

  useEffect(() => {
    // Runs again only for another id, so a mere redraw counts no further visit, and an empty id
    // counts none.
    if (id) getEventBuffer().trackProfileVisit(id, 'agent_profile');
  }, [id]);

  return (
    <AgentProfileContentView
      agentId={id}
      fromHref={buildAgentProfilePath(id)}
      topInset={top}
      bottomInset={bottom}
      onBack={() => leave()}
    />
  );
}
