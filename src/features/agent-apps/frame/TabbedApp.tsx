import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useRouteParams } from '@/navigation/routeParams';
import { AgentAppPage } from './AgentAppPage';
import { AgentAppTabBar, type AgentAppTab } from './AgentAppTabBar';
import { DeferredTabBody } from './DeferredTabBody';

export interface TabContentProps {
  /** Empty when the app was opened without an agent. */
  agentId: string;
  /** The room to leave at the end, so that the last row scrolls clear of the tab bar. */
  bottomInset: number;
}

export interface AppTab extends AgentAppTab {
  renderContent: (props: TabContentProps, showFirstTab: () => void) => ReactNode;
  /** Takes the place of the app's name in the header. */
  center?: ReactNode;
  headerColor?: string;
}

interface TabbedAppProps {
  appId: string;
  tabs: readonly [AppTab, ...AppTab[]];
  /** The first content waits until the screen has opened. */
  isDeferred?: boolean;
}

/**
 * An app with tabs, for the agent that its route names. The header's Back leads to the first tab, and from there out.
 * The phone's own leaves the app from any tab.
 */
export function TabbedApp({ appId, tabs, isDeferred = false }: TabbedAppProps) {
  const { agentId = '' } = useRouteParams();
  const bottomInset = Math.max(useSafeAreaInsets().bottom + 76, 100);
  const [first] = tabs;
  const [activeKey, setActiveKey] = useState(first.key);
  const active = tabs.find(({ key }) => key === activeKey) ?? first;
  const showFirstTab = () => setActiveKey(first.key);

  // By its key, a tab that is left forgets its pages, filters and place.
  const content = (
    <View key={active.key} style={styles.body}>
      {active.renderContent({ agentId, bottomInset }, showFirstTab)}
    </View>
  );
  return (
    <AgentAppPage
      appId={appId}
      agentId={agentId}
      center={active.center}
      headerColor={active.headerColor}
      onBack={active === first ? undefined : showFirstTab}
    >
      {isDeferred ? <DeferredTabBody>{content}</DeferredTabBody> : content}
      <AgentAppTabBar tabs={tabs} activeKey={active.key} onChange={setActiveKey} />
    </AgentAppPage>
  );
}

const styles = StyleSheet.create({ body: { flex: 1 } });
