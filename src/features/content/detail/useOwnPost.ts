/*
 * Lets an author change who sees a post, or delete it. Each command waits for the server, then
 * tells the shared stores, so that feeds follow, and last the page, through a callback or by
 * leaving it. Both run in one lane, and the sheet doesn't open while that lane is busy. A failure
 * of either ends in a message and `onFailure`.
 */
import { useState } from 'react';
import { deleteUserPost, updateUserPostVisibility } from '@/core/api/posts';
import { failureText } from '@/core/api/request/errors';
import { useCommand, useLane } from '@/core/commands/commands';
import type { ContentDetail } from '@/core/records/contents';
import type { PostVisibility } from '@/core/stores/postDraftStore';
import { useRemovalsStore } from '@/core/stores/removalsStore';
import { useFeedVisibilityStore } from '@/features/feed/shared/feedback/feedVisibilityStore';
import { useTranslation } from '@/i18n/i18n';
import { useFollowThrough } from '@/navigation/useFollowThrough';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { showAlert } from '@/platform/screens/alert';

interface OwnPostOptions {
  content: ContentDetail;
  /** The server has confirmed it. */
  onVisibilityChanged: (visibility: PostVisibility) => void;
  /** The server may have done it all the same, and only its answer was lost. */
  onFailure: () => void;
  showToast: (message: string) => void;
}

/** What an author can do to a post. Nothing shows as done before the server has said so. */
export function useOwnPost({ content, onVisibilityChanged, onFailure, showToast }: OwnPostOptions) {
  const { t } = useTranslation('post');
  const { followThrough } = useFollowThrough();
  const leaveScreen = useLeaveScreen();
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  const lane = useLane();
  // Whatever isn't 'self' counts as public, also a missing value, so the toggle always has two
  // sides.
  const visibility: PostVisibility = content.visibility === 'self' ? 'self' : 'public';
  const fail = (error: unknown) => {
    showToast(failureText(error, t('common:states.error')));
    onFailure();
  };

  const changeVisibility = useCommand(
    (wish: PostVisibility) =>
      followThrough(updateUserPostVisibility(content.id, wish), t('detail.postActions.changeFailed')).then(
        () => {
          // The store lives outside the page, so feeds learn of the change even if the page has
          // gone by now.
          useRemovalsStore.getState().setPrivate(content.id, wish === 'self');
          onVisibilityChanged(wish);
        },
        fail,
      ),
    { lane },
  );
  const remove = useCommand(
    () => {
      // The stores are updated as part of `deleted` itself, so `leaveScreen` below runs only after
      // the lists know.
      const deleted = deleteUserPost(content.id).then(() => {
        // Lists still hold the card, and the post may be open on another page.
        useFeedVisibilityStore.getState().hideContent(content.id);
        useRemovalsStore.getState().add('contentIds', content.id);
      });
      // `fail` is the second argument of `then`, so it answers a failed deletion but not an error
      // thrown while leaving.
      return followThrough(deleted, t('detail.postActions.changeFailed')).then(() => leaveScreen(), fail);
    },
    { lane },
  );

  return {
    openSheet() {
      // A sheet opened during a request would offer a toggle based on a visibility that is just
      // being changed, or actions on a post being deleted.
      if (lane.running.size === 0) setIsSheetOpen(true);
    },
    sheet: {
      visible: isSheetOpen,
      visibility,
      onClose: () => setIsSheetOpen(false),
      onToggleVisibility() {
        setIsSheetOpen(false);
        // Asks for the opposite of what the record says: 'public' sends 'self'. `visibility`
        // itself stays until the page passes in a changed `content`.
        void changeVisibility(visibility === 'self' ? 'public' : 'self');
      },
      onDelete() {
        setIsSheetOpen(false);
        // The sheet is closed first, and nothing is deleted until the destructive button is
        // pressed.
        showAlert(t('detail.postActions.deleteConfirmTitle'), t('detail.postActions.deleteConfirmMessage'), [
          { text: t('common:buttons.cancel'), style: 'cancel' },
          { text: t('detail.postActions.delete'), style: 'destructive', onPress: () => void remove() },
        ]);
      },
    },
  };
}
