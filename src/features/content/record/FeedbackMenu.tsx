import { useState } from 'react';
import type { ContentDetail } from '@/core/records/contents';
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

  useLeaveAfterBlock(isBlocked, useLeaveScreen());

  return (
    <MoreIconButton
      menuItems={buildContentMoreMenuItems(t)}
      onMenuItemClick={(item) => void choose(item)}
      disabled={isBusy || isBlocked}
      isDarkMode={isDarkMode}
    />
  );
}
