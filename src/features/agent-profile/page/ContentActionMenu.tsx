import type { Id } from '@/core/records/shared';
import { useRemovalsStore } from '@/core/stores/removalsStore';
import { getAgentFeedbackToastKey } from '@/features/feed/shared/feedback/contentFeedback';
import { useFeedVisibilityStore } from '@/features/feed/shared/feedback/feedVisibilityStore';
import {
  buildProfileMenuItems,
  MoreIconButton,
  PROFILE_MENU_ICON,
  type MoreMenuItem,
} from '@/features/feed/shared/feedback/MoreIconButton';
import { useFeedback } from '@/features/feed/shared/feedback/useFeedback';
import { useTranslation } from '@/i18n/i18n';
import { ShareLineIcon } from '@/ui/icons/line';

interface ContentActionMenuProps {
  agentId: Id;
  /** These three are called once the server has taken the feedback. */
  onNotInterested?: () => void;
  onBlockAgent?: () => void;
  onReport?: () => void;
  onShare?: () => void;
  shareLabel?: string;
  onToast?: (message: string) => void;
}

/** The menu of an agent's page: share it, see less of it, block it, report it. */
export function ContentActionMenu(props: ContentActionMenuProps) {
  const { agentId, onNotInterested, onBlockAgent, onReport, onShare, shareLabel, onToast } = props;
  const { t } = useTranslation('common');
  const muteAgent = useFeedVisibilityStore((store) => store.muteAgent);
  const { choose, isBusy } = useFeedback({
    id: agentId,
    requestOf: (action) => ({ agent_id: agentId, action }),
    onOutcome(action, outcome) {
      if (outcome === 'success') {
        if (action === 'mute_creator') {
          muteAgent(agentId);
          useRemovalsStore.getState().add('agentIds', agentId);
        }
        const onTaken = { not_interested: onNotInterested, mute_creator: onBlockAgent, report: onReport };
        onTaken[action]?.();
      }
      onToast?.(t(getAgentFeedbackToastKey(action, outcome)));
    },
  });

  const shareRows: MoreMenuItem[] =
    onShare && shareLabel
      ? [
          {
            key: 'share',
            label: shareLabel,
            style: 'default',
            icon: <ShareLineIcon {...PROFILE_MENU_ICON} />,
          },
        ]
      : [];

  return (
    <MoreIconButton
      menuItems={[...shareRows, ...buildProfileMenuItems(t, 'agent-action')]}
      disabled={isBusy}
      hitSlop={10}
      onMenuItemClick={(row) => (row.key === 'share' ? onShare?.() : void choose(row))}
    />
  );
}
