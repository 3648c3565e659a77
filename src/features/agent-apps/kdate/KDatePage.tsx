import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Spinner } from '@/ui/states/Spinner';
import { quietInk } from '@/ui/tokens';
import { AgentAppPage } from '../frame/AgentAppPage';
import { useKdateViewModel, type KdateData } from './useKdateViewModel';

interface KDatePageProps {
  agentId: string;
  /** Shows when the agent can't be loaded. */
  failure?: ReactNode;
  children: (data: KdateData) => ReactNode;
}

/** A page of kDate that shows entries. */
export function KDatePage({ agentId, failure, children }: KDatePageProps) {
  const result = useKdateViewModel(agentId);
  return (
    <AgentAppPage appId="k_date" agentId={agentId}>
      {result.kind === 'loading' ? <Spinner size="small" color={quietInk} style={styles.spinner} /> : null}
      {result.kind === 'error' ? failure : null}
      {result.kind === 'success' ? children(result.data) : null}
    </AgentAppPage>
  );
}

const styles = StyleSheet.create({ spinner: { flex: 1 } });
