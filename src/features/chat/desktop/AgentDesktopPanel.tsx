import { useDeferredValue, type ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AgentDesktopHome, HomeAgent } from '@/core/records/home';
import type { ChatLayoutState } from '../shared/chatLayoutState';
import { AgentDesktopHeaderView } from './AgentDesktopHeaderView';
import { CONTENT_TOP } from './desktopGeometry';
import { isAppleStyle, type OnItemClicked } from './desktopItems';
import { AgentDesktopIconGridView } from './pages/AgentDesktopIconGridView';
import { renderDesktopWidgetCard } from './widgets/renderDesktopWidgetCard';
import { useAgentDesktopWidgetCardsViewModel } from './widgets/useAgentDesktopWidgetCardsViewModel';
import { WidgetRow } from './widgets/WidgetRow';

type HeaderActions = Pick<
  ComponentProps<typeof AgentDesktopHeaderView>,
  'onOpenAgentProfile' | 'onOpenAgentLive' | 'onDevicePress' | 'onExitFullscreen'
>;

interface AgentDesktopPanelProps extends HeaderActions {
  agent: HomeAgent;
  layoutState: ChatLayoutState;
  desktopHome: AgentDesktopHome | null;
  onItemClicked: OnItemClicked;
}

/** The agent's desktop, as far as the chat's card uncovers it. */
export function AgentDesktopPanel(props: AgentDesktopPanelProps) {
  const { agent, layoutState, desktopHome, onItemClicked, ...actions } = props;
  // The card starts to slide at once; what it uncovers is built between its frames.
  const contentState = useDeferredValue(layoutState);
  const home = contentState === 'chat' ? null : desktopHome;
  const showsPages = contentState === 'desktopFullscreen';
  const isApple = isAppleStyle(desktopHome);
  const widgetData = useAgentDesktopWidgetCardsViewModel(agent.id, home !== null);

  const widgets = ((showsPages ? home?.fullscreenWidgetItems : home?.widgetItems) ?? []).map((item) => ({
    item,
    card: renderDesktopWidgetCard(item, {
      ...widgetData,
      balance: agent.walletStatus.balance,
      isRetro: showsPages && home?.uiStyle === 'collage',
      onPress: () => onItemClicked(item),
    }),
  }));

  return (
    <View style={styles.panel}>
      <AgentDesktopHeaderView
        {...actions}
        agent={agent}
        isApple={isApple}
        isFullscreen={layoutState === 'desktopFullscreen'}
        desktopBadgeCount={desktopHome?.badgeCount ?? 0}
      />
      {home ? (
        <View style={styles.content}>
          {showsPages ? (
            <AgentDesktopIconGridView
              isApple={isApple}
              appItems={home.appItems}
              widgets={widgets}
              onItemClicked={onItemClicked}
            />
          ) : (
            <WidgetRow widgets={widgets} recentItems={home.recentItems} onItemClicked={onItemClicked} />
          )}
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  panel: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  content: { marginTop: CONTENT_TOP },
});
