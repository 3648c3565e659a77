/*
 * Puts the feedback menu on a person's page and sends the chosen action for that user.
 * `useFeedback` runs the request and reports the outcome, which becomes a toast; a successful
 * block also records the removal and informs the parent.
 */
import type { UserId } from '@/core/records/shared';
import { useRemovalsStore } from '@/core/stores/removalsStore';
import { getUserFeedbackToastKey } from '@/features/feed/shared/feedback/contentFeedback';
import { buildProfileMenuItems, MoreIconButton } from '@/features/feed/shared/feedback/MoreIconButton';
import { useFeedback } from '@/features/feed/shared/feedback/useFeedback';
import { useTranslation } from '@/i18n/i18n';

interface UserActionMenuProps {
  userId: UserId;
  /** Called once the server has taken the block. */
  onBlockUser: () => void;
  onToast: (message: string) => void;
}

/** The menu of a person's page: see less of them, block them, report them. */
export function UserActionMenu({ userId, onBlockUser, onToast }: UserActionMenuProps) {
  const { t } = useTranslation('common');
  const { choose, isBusy } = useFeedback({
    id: userId,
    requestOf: (action) => ({ target_user_id: userId, action }),
    onOutcome(action, outcome) {
      // 'mute_creator' is the action treated as the block. Other actions, and a block that failed,
      // only lead to the toast.
      if (action === 'mute_creator' && outcome === 'success') {
        // Stored before the callback, so the user is already marked as removed when the parent
        // begins to close the page.
        useRemovalsStore.getState().add('userIds', userId);
        onBlockUser();
      }
      // Runs after `onBlockUser` as well, so that callback must not take the page away at once, or
      // the message would go unseen.
      onToast(t(getUserFeedbackToastKey(action, outcome)));
    },
  });

  return (
    <MoreIconButton
      isQuiet
      testID="user-action-trigger"
      menuItems={buildProfileMenuItems(t, 'user-action')}
      disabled={isBusy}
      onMenuItemClick={(row) => void choose(row)}
    />
  );
}
