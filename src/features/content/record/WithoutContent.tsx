import { failureText } from '@/core/api/request/errors';
import { useTranslation } from '@/i18n/i18n';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { NotFoundView } from '@/ui/states/NotFoundView';
import type { useContentRecord } from './useContentRecord';

interface WithoutContentProps {
  record: ReturnType<typeof useContentRecord>;
  isDarkMode?: boolean;
}

/** Why a content's page has nothing to show. One that merely failed to load is not called missing. */
export function WithoutContent({ record: { isLoading, failure, retry }, isDarkMode }: WithoutContentProps) {
  const { t } = useTranslation('post');
  if (isLoading) return <LoadingView isDarkMode={isDarkMode} />;
  if (!failure) return <NotFoundView isDarkMode={isDarkMode} message={t('detail.notFound')} />;
  const message = failureText(failure, t('common:states.error'));
  return <ErrorView isDarkMode={isDarkMode} message={message} onRetry={() => void retry()} />;
}
