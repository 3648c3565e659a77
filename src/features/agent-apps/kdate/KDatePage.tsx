import { useRouter } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { ErrorView } from '@/ui/states/ErrorView';
import { Spinner } from '@/ui/states/Spinner';
import { quietInk } from '@/ui/tokens';
import { AgentAppPage } from '../frame/AgentAppPage';
import { useKdateViewModel, type KdateData } from './useKdateViewModel';

interface KDatePageProps {
  agentId: string;
  children: (data: KdateData) => ReactNode;
}

/** A page of kDate that shows entries. */
export function KDatePage({ agentId, children }: KDatePageProps) {
  const { t } = useTranslation('common');
  const router = useRouter();
  const result = useKdateViewModel(agentId);
  return (
    <AgentAppPage appId="k_date" agentId={agentId}>
      {result.kind === 'loading' ? <Spinner size="small" color={quietInk} style={styles.spinner} /> : null}
      {result.kind === 'error' ? (
        <ErrorView
          message={t('states.error')}
          retryLabel={t('buttons.back')}
          onRetry={() => goBackOrReplace(router)}
        />
      ) : null}
      {result.kind === 'success' ? children(result.data) : null}
    </AgentAppPage>
  );
}

const styles = StyleSheet.create({ spinner: { flex: 1 } });
