import { useEffect, useEffectEvent, useState } from 'react';
import type { Id } from '@/core/records/shared';
import { buildContentMoreMenuItems, MoreIconButton } from '@/features/feed/shared/feedback/MoreIconButton';
import { useContentFeedback } from '@/features/feed/shared/feedback/useContentFeedback';
import { useTranslation } from '@/i18n/i18n';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';

/** Long enough to read that the content is blocked. */
const LEAVE_AFTER_BLOCK_MS = 650;

interface FeedbackMenuProps {
  contentId: Id;
  isDarkMode?: boolean;
  onToast: (message: string) => void;
}

/** The toolbar's three dots. Blocking a content closes its page. */
export function FeedbackMenu({ contentId, isDarkMode, onToast }: FeedbackMenuProps) {
  const { t } = useTranslation('common');
  const [isBlocked, setIsBlocked] = useState(false);
  const { choose, isBusy } = useContentFeedback(contentId, (message, hasBlocked) => {
    onToast(message);
    setIsBlocked(hasBlocked);
  });

  const leave = useEffectEvent(useLeaveScreen());
  useEffect(() => {
    if (!isBlocked) return undefined;
    const timer = setTimeout(() => leave(), LEAVE_AFTER_BLOCK_MS);
    return () => clearTimeout(timer);
  }, [isBlocked]);

  return (
    <MoreIconButton
      menuItems={buildContentMoreMenuItems(t)}
      onMenuItemClick={(item) => void choose(item)}
      disabled={isBusy || isBlocked}
      isDarkMode={isDarkMode}
    />
  );
}
