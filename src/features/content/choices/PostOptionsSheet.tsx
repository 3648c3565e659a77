/*
 * Offers to switch a post between public and private, or to delete it. It only reports the press:
 * changing the post and closing the sheet are up to the caller.
 */
import type { PostVisibility } from '@/core/stores/postDraftStore';
import { useTranslation } from '@/i18n/i18n';
import { LockIcon, TrashIcon, VisibilityIcon } from '@/ui/icons/line';
import { ChoiceRow, ChoiceSheet } from './ChoiceSheet';

interface PostOptionsSheetProps {
  visible: boolean;
  /** What the post has now; the sheet offers the other. */
  visibility: PostVisibility;
  onClose: () => void;
  /**
   * Gets no value, so the caller has to derive the new one from the same `visibility` that it
   * passes in.
   */
  onToggleVisibility: () => void;
  /**
   * Called at the first press: the confirmation text is merely the row's subtitle, and no second
   * question follows here.
   */
  onDelete: () => void;
}

export function PostOptionsSheet({
  visible,
  visibility,
  onClose,
  onToggleVisibility,
  onDelete,
}: PostOptionsSheetProps) {
  const { t } = useTranslation('post');
  // The first row names the state that a press leads to: for `self` it has the icon and the words
  // of `public`.
  const isPrivate = visibility === 'self';
  return (
    <ChoiceSheet visible={visible} title={t('detail.postActions.title')} onClose={onClose}>
      <ChoiceRow
        Icon={isPrivate ? VisibilityIcon : LockIcon}
        title={t(isPrivate ? 'detail.postActions.makePublic' : 'detail.postActions.makeSelf')}
        subtitle={t(`composer.visibility.${isPrivate ? 'public' : 'self'}.subtitle`)}
        onPress={onToggleVisibility}
      />
      <ChoiceRow
        Icon={TrashIcon}
        title={t('detail.postActions.delete')}
        subtitle={t('detail.postActions.deleteConfirmMessage')}
        isDestructive
        onPress={onDelete}
      />
    </ChoiceSheet>
  );
}
