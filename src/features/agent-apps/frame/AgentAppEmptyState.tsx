import { StyleSheet, View } from 'react-native';
import picture from '@/assets/images/bounty/img_empty_orders.png';
import { useTranslation } from '@/i18n/i18n';
import { EmptyStateView } from '@/ui/states/EmptyStateView';

export function AgentAppEmptyState({ title, subtitle }: { title: string; subtitle?: string }) {
  return (
    <View style={styles.block}>
      <EmptyStateView
        imageSource={picture}
        title={title}
        subtitle={subtitle?.trim() ? subtitle : undefined}
      />
    </View>
  );
}

/** Fills a tab that has nothing to show, in the middle of what the tab bar leaves free. */
export function EmptyTab({ title, bottomInset }: { title: string; bottomInset: number }) {
  return (
    <View style={[styles.tab, { paddingBottom: bottomInset }]}>
      <AgentAppEmptyState title={title} />
    </View>
  );
}

/** For an app that was opened without an agent. */
export function NoAgent({ bottomInset }: { bottomInset: number }) {
  const { t } = useTranslation('common');
  return <EmptyTab title={t('agentApp.bounty.noAgent')} bottomInset={bottomInset} />;
}

const styles = StyleSheet.create({
  block: { minHeight: 320 },
  tab: { flex: 1, justifyContent: 'center' },
});
