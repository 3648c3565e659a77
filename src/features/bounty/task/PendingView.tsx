import { failureText } from '@/core/api/errors';
import type { LoadState } from '@/core/api/loadState';
import { useTranslation } from '@/i18n/i18n';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';

/** Stands in for a page whose record is still loading, or has failed to. */
export function PendingView({ result, retry }: { result: LoadState<unknown>; retry: () => Promise<void> }) {
  const { t } = useTranslation('common');
  if (result.kind !== 'error') return <LoadingView />;
  return <ErrorView message={failureText(result.error, t('states.error'))} onRetry={() => void retry()} />;
}
