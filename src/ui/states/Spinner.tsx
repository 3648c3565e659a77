import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';
import { useTranslation } from '@/i18n/i18n';

/**
 * Shown in place of loading content, and announced by screen readers. A control has its own name: use a plain
 * `ActivityIndicator` there.
 */
export function Spinner(props: ActivityIndicatorProps) {
  const { t } = useTranslation();
  return <ActivityIndicator accessible aria-label={t('states.loading')} {...props} />;
}
