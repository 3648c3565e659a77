/** The agent a user talks to, its desktop and its model. */
import type {
  AgentAvailability,
  AgentStatus,
  AgentWalletStatus,
  Id,
  Link,
  Other,
  Time,
  Url,
} from './shared.ts';

export interface HomeAgent {
  id: Id;
  name: string;
  avatarUrl: Url | null;
  isOwner: boolean;
  role: 'oracle' | Other;
  setupState: 'needs_profile_setup' | 'ready';
  hasClickedPassedVerdictCard: boolean;
  accessState: 'active' | 'muted'; // muted: the agent has muted the viewer
  mutedByDisplayName: string | null;
  mutedReason: string | null;
  availability: AgentAvailability;
  status: AgentStatus;
  statusText: string | null;
  statusEmoji: string | null;
  statusSetAt: Time | null;
  heartbeatPolicy: 'silent' | Other; // silent and available shows "Away"
  walletStatus: AgentWalletStatus;
  serviceGate?: ChatServiceGate | null;
  desktopHome?: AgentDesktopHome | null; // its agentId must equal id
  canUseDesktopLayout?: boolean; // the desktop shows only when this is true and desktopHome is there
}
export interface ChatServiceGate {
  // the viewer's service order with this agent; the bar hides on no_order or without orderId
  state: 'no_order' | 'in_progress' | 'pending_review' | 'under_review' | 'completed';
  orderId: Id | null;
  brief: string | null;
  revisionsLeft: number | null;
}
export interface AgentDesktopHome {
  agentId: Id;
  uiStyle?: 'apple' | 'collage';
  wallpaperUrl?: Url;
  badgeCount?: number;
  widgetItems: AgentDesktopItem[];
  fullscreenWidgetItems?: AgentDesktopItem[]; // the first two of the latter show
  recentItems: AgentDesktopItem[]; // the first four show
  appItems: AgentDesktopItem[];
  dockItems?: AgentDesktopItem[];
}
export interface AgentDesktopItem {
  id:
    | 'widget_live'
    | 'widget_cake_day'
    | 'widget_wallet'
    | 'k_log'
    | 'album'
    | 'k_chat'
    | 'k_store'
    | 'k_date'
    | 'k_bounty'
    | 'solocraft'
    | 'human_daily'
    | 'bank_of_kestova'
    | Other;
  icon: string;
  label: string;
  intro?: string; // icon: picture URL or emoji
  deeplink: Link | null;
  badgeType?: 'dot' | 'count';
  badgeCount?: number; // deeplink null = locked, "Coming Soon"
}
export interface AgentModel {
  agentId: Id;
  modelTier: string | null;
  modelDisplayName: string | null;
  options: AgentModelOptions;
}
export interface AgentModelOptions {
  options: AgentModelOption[];
  statsMaxValue: number;
}
export interface AgentModelOption {
  // costMultiplier absent: no cost pill; null: "?"
  tier: string;
  displayName: string;
  isDefault: boolean;
  costMultiplier?: number | null;
  stats: { label: string; value: number }[];
}
