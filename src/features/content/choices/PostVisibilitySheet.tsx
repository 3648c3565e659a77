/*
 * Lets the writer choose who sees a post, as a group of options of which the one equal to `value`
 * is ticked. The caller keeps the value and closes the sheet.
 */
import type { PostVisibility } from '@/core/stores/postDraftStore';
import { useTranslation } from '@/i18n/i18n';
import { LockIcon, VisibilityIcon } from '@/ui/icons/line';
import { ChoiceRow, ChoiceSheet } from './ChoiceSheet';

/**
 * The order of the rows. `as const` keeps the literal types, from which the translation keys are
 * built.
 */
const VISIBILITIES = ['public', 'self'] as const;

interface PostVisibilitySheetProps {
  visible: boolean;
  value: PostVisibility;
  onClose: () => void;
  /**
   * Also called for the option that is already chosen.
   */
  onSelect: (visibility: PostVisibility) => void;
}

export function PostVisibilitySheet({ visible, value, onClose, onSelect }: PostVisibilitySheetProps) {
  const { t } = useTranslation('post');
  return (
    <ChoiceSheet visible={visible} title={t('composer.visibilityTitle')} onClose={onClose}>
      {VISIBILITIES.map((visibility) => (
        <ChoiceRow
          key={visibility}
          Icon={visibility === 'self' ? LockIcon : VisibilityIcon}
          title={t(`composer.visibility.${visibility}.title`)}
          subtitle={t(`composer.visibility.${visibility}.subtitle`)}
          isChosen={visibility === value}
          onPress={() => onSelect(visibility)}
        />
      ))}
    </ChoiceSheet>
  );
}
