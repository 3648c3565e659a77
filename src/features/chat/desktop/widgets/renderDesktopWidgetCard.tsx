import type { ReactElement } from 'react';
import type { AgentDesktopItem } from '@/core/records/home';
import type { HeartbeatLog } from '@/core/records/rooms';
import { AgentDesktopLiveWidgetView } from '../../shared/AgentDesktopLiveWidgetView';
import { AgentDesktopCakeDayWidgetView, AgentDesktopWalletWidgetView } from './PictureWidgets';

export interface DesktopWidget {
  item: AgentDesktopItem;
  /** Null for a widget that this version doesn't know. */
  card: ReactElement | null;
}

interface WidgetInputs {
  latestLiveLog: HeartbeatLog | null;
  aliveDayCount: number | null;
  balance: number;
  isRetro: boolean;
  onPress: () => void;
}

export function renderDesktopWidgetCard({ id }: AgentDesktopItem, inputs: WidgetInputs): ReactElement | null {
  const { latestLiveLog, aliveDayCount, balance, isRetro, onPress } = inputs;
  switch (id) {
    case 'widget_live':
      return (
        <AgentDesktopLiveWidgetView
          log={latestLiveLog}
          variant={isRetro ? 'retroTv' : 'agentLive'}
          onPress={onPress}
        />
      );
    case 'widget_cake_day':
      return <AgentDesktopCakeDayWidgetView aliveDayCount={aliveDayCount} onPress={onPress} />;
    case 'widget_wallet':
      return <AgentDesktopWalletWidgetView balance={balance} onPress={onPress} />;
    default:
      return null;
  }
}
