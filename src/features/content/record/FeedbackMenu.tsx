import { useIsFocused } from 'expo-router';
import { useEffect, useState } from 'react';
import type { ContentDetail } from '@/core/records/contents';
import { useRemovalsStore } from '@/core/stores/removalsStore';
import { buildContentMoreMenuItems, MoreIconButton } from '@/features/feed/shared/feedback/MoreIconButton';
import { useContentFeedback } from '@/features/feed/shared/feedback/useContentFeedback';
import { useLeaveAfterBlock } from '@/features/feed/shared/feedback/useLeaveAfterBlock';
import { useTranslation } from '@/i18n/i18n';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';

interface FeedbackMenuProps {
  content: ContentDetail;
  isDarkMode?: boolean;
  onToast: (message: string) => void;
}

/** The toolbar's three dots. Blocking a content closes its page. */
export function FeedbackMenu({ content, isDarkMode, onToast }: FeedbackMenuProps) {
  const { t } = useTranslation('common');
  const [isBlocked, setIsBlocked] = useState(false);
  const { choose, isBusy } = useContentFeedback(content, (message, hasBlocked) => {
    onToast(message);
    setIsBlocked(hasBlocked);
  });

  const leave = useLeaveScreen();
  useLeaveAfterBlock(isBlocked, leave);

  // The content may also be blocked or deleted on another of its pages, which lies above this one or was just left.
  // Only a new removal counts: whoever opens a blocked content again may stay.
  const isFocused = useIsFocused();
  useEffect(
    () =>
      useRemovalsStore.subscribe(({ contentIds }, before) => {
        if (contentIds === before.contentIds || contentIds.at(-1) !== content.id) return;
        if (isFocused) setIsBlocked(true);
        else leave();
      }),
    [isFocused, content.id, leave],
  );

  return (
    <MoreIconButton
      menuItems={buildContentMoreMenuItems(t)}
      onMenuItemClick={(item) => void choose(item)}
      disabled={isBusy || isBlocked}
      isDarkMode={isDarkMode}
    />
  );
}
