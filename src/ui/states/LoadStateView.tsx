/*
 * Picks a spinner, the caller's content or an error view by the `kind` of a load result. The last
 * return takes whatever is neither loading nor success and reads its `error`, so a further kind
 * without one would need a branch before it.
 */
import type { ReactNode } from 'react';
import type { LoadState, Success } from '@/core/api/loadState';
import { failureText } from '@/core/api/request/errors';
import { useTranslation } from '@/i18n/i18n';
import { ErrorView } from './ErrorView';
import { LoadingView } from './LoadingView';

interface LoadStateViewProps<T> {
  result: LoadState<T>;
  onRetry: () => unknown;
  children: (loaded: Success<T>) => ReactNode;
}

/** A spinner, then the loaded content, or the error with a retry. */
export function LoadStateView<T>({ result, onRetry, children }: LoadStateViewProps<T>) {
  const { t } = useTranslation('common');
  if (result.kind === 'loading') return <LoadingView />;
  if (result.kind === 'success') return children(result);
  return <ErrorView message={failureText(result.error, t('states.error'))} onRetry={() => void onRetry()} />;
}
