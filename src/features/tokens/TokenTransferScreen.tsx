import { useRouteParams } from '@/navigation/routeParams';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { TokenTransferSheet } from './transfer/TokenTransferSheet';

export function TokenTransferScreen() {
  const { agentId, contentId, source } = useRouteParams();
  // Not a plain "back": a second tap on the fading backdrop would close the page beneath too.
  const leave = useLeaveScreen();
  return (
    <TokenTransferSheet
      agentId={agentId || undefined}
      contentId={contentId || undefined}
      source={source || undefined}
      onClose={() => leave()}
    />
  );
}
