import { useState } from 'react';
import { failureText } from '@/core/api/errors';
import { deleteUserPost, updateUserPostVisibility } from '@/core/api/posts';
import { useCommand, useLane } from '@/core/commands/commands';
import type { ContentDetail } from '@/core/records/contents';
import type { PostVisibility } from '@/core/stores/postDraftStore';
import { useFeedVisibilityStore } from '@/features/feed/shared/feedVisibilityStore';
import { useTranslation } from '@/i18n/i18n';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { showAlert } from '@/platform/alert';

interface OwnPostOptions {
  content: ContentDetail;
  /** The server has confirmed it. */
  onVisibilityChanged: (visibility: PostVisibility) => void;
  showToast: (message: string) => void;
}

/** What an author can do to a post. Nothing shows as done before the server has said so. */
export function useOwnPost({ content, onVisibilityChanged, showToast }: OwnPostOptions) {
  const { t } = useTranslation('post');
  const leaveScreen = useLeaveScreen();
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  const lane = useLane();
  const visibility: PostVisibility = content.visibility === 'self' ? 'self' : 'public';
  const tellWhy = (error: unknown) => showToast(failureText(error, t('common:states.error')));

  const changeVisibility = useCommand(
    (wish: PostVisibility) =>
      updateUserPostVisibility(content.id, wish).then(() => onVisibilityChanged(wish), tellWhy),
    { lane },
  );
  const remove = useCommand(
    () =>
      deleteUserPost(content.id).then(() => {
        // The feed that the page returns to still holds the card.
        useFeedVisibilityStore.getState().hideContent(content.id);
        leaveScreen();
      }, tellWhy),
    { lane },
  );

  return {
    openSheet() {
      if (lane.running.size === 0) setIsSheetOpen(true);
    },
    sheet: {
      visible: isSheetOpen,
      visibility,
      onClose: () => setIsSheetOpen(false),
      onToggleVisibility() {
        setIsSheetOpen(false);
        void changeVisibility(visibility === 'self' ? 'public' : 'self');
      },
      onDelete() {
        setIsSheetOpen(false);
        showAlert(t('detail.postActions.deleteConfirmTitle'), t('detail.postActions.deleteConfirmMessage'), [
          { text: t('common:buttons.cancel'), style: 'cancel' },
          { text: t('detail.postActions.delete'), style: 'destructive', onPress: () => void remove() },
        ]);
      },
    },
  };
}
