/*
 * Shows two archives for the agent that the route names, one at a time, under a row of tabs. The
 * active tab is local state and starts at the media. Switching unmounts the view that was shown,
 * so state that it holds in itself is gone when the user comes back to it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { useRouteParams } from '@/navigation/routeParams';
import { PageHeaderTabs } from '@/ui/headers/PageHeaderTabs';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { MediaArchiveView } from './archive/MediaArchiveView';
import { OrderArchiveView } from './shared/OrderArchiveView';

/**
 * The order here is the order on screen, and each name also ends a translation key, as in
 * `chat.archive.tabs.media`. A new name needs its text and a branch below, or it would show the
 * orders.
 */
const TABS = ['media', 'orders'] as const;

/** What has passed between the user and one agent: the media of their conversation, and their orders. */
export function ChatArchiveScreen() {
  const { t } = useTranslation('chat');
  // A missing or blank id becomes null, so the views meet one value for "no agent".
  const agentId = useRouteParams().agentId?.trim() || null;
  const { bottom } = useSafeAreaInsets();
  const [activeTab, setActiveTab] = useState<(typeof TABS)[number]>('media');
  return (
    <ToolbarPage title={t('chat.archive.title')} backLabel={t('chat.archive.title')}>
      <View style={styles.tabs}>
        <PageHeaderTabs
          segments={TABS.map((tab) => ({
            key: tab,
            label: t(`chat.archive.tabs.${tab}`),
            isActive: tab === activeTab,
            onPress: () => setActiveTab(tab),
          }))}
        />
      </View>
      {activeTab === 'media' ? (
        <MediaArchiveView agentId={agentId} bottomInset={bottom} />
      ) : (
        <OrderArchiveView agentId={agentId} bottomInset={bottom} />
      )}
    </ToolbarPage>
  );
}

const styles = StyleSheet.create({
  tabs: { paddingHorizontal: pageHorizontalPadding, paddingTop: Spacing.xs, paddingBottom: Spacing.md },
});
