import type { LoadMode } from '@/core/lists/usePagedList';
import { useTranslation } from '@/i18n/i18n';
import { useToast } from '@/ui/useToast';

/** Tells of the failed loads that the user asked for and that leave the lines on the screen. */
export function useLedgerToast() {
  const { t } = useTranslation('wallet');
  const { toast, showToast } = useToast();
  return {
    toast,
    tellFailure(mode: LoadMode) {
      if (mode === 'refresh') showToast(t('tokenHistory.errors.refreshFailed'));
      if (mode === 'more') showToast(t('tokenHistory.errors.loadMoreFailed'));
    },
  };
}
