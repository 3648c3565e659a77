import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native';
import { useTranslation } from '@/i18n/i18n';

/** Stands where content is awaited, and tells a screen reader so. Inside a control, which has a name already, use the plain indicator. */
export function Spinner(props: ActivityIndicatorProps) {
  const { t } = useTranslation();
  return <ActivityIndicator accessible aria-label={t('states.loading')} {...props} />;
}
