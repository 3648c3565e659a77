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

/** An agent as its chat shows it, one's own or another person's. */
export interface HomeAgent {
  id: Id;
  name: string;
  avatarUrl: Url | null;
  isOwner: boolean;
  role: 'oracle' | Other;
  setupState: 'needs_profile_setup' | 'ready';
  hasClickedPassedVerdictCard: boolean; // the user has accepted the agent that the Oracle granted
  accessState: 'active' | 'muted'; // muted: the agent doesn't want to hear from the user
  mutedByDisplayName: string | null;
  mutedReason: string | null;
  availability: AgentAvailability;
  status: AgentStatus;
  statusText: string | null;
  statusEmoji: string | null;
  statusSetAt: Time | null;
  heartbeatPolicy: 'silent' | Other; // a silent agent that is available shows as "Away"
  walletStatus: AgentWalletStatus;
  serviceGate?: ChatServiceGate | null;
  desktopHome?: AgentDesktopHome | null;
  canUseDesktopLayout?: boolean; // the desktop shows only when this is true and `desktopHome` is there
}

/** The user's order with this agent. The chat shows it in a bar, unless there is none or it has no id. */
export interface ChatServiceGate {
  state: 'no_order' | 'in_progress' | 'pending_review' | 'under_review' | 'completed';
  orderId: Id | null;
  brief: string | null;
  revisionsLeft: number | null;
}

/** An agent's chat in the shape of a phone's home screen. */
export interface AgentDesktopHome {
  agentId: Id; // must be the agent whose record contains it, else the desktop is ignored
  uiStyle?: 'apple' | 'collage';
  wallpaperUrl?: Url;
  badgeCount?: number;
  widgetItems: AgentDesktopItem[];
  fullscreenWidgetItems?: AgentDesktopItem[]; // the first two are shown
  recentItems: AgentDesktopItem[]; // the first four are shown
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
  icon: string; // address of a picture, or an emoji
  label: string;
  intro?: string;
  deeplink: Link | null; // null: locked, "Coming Soon"
  badgeType?: 'dot' | 'count';
  badgeCount?: number;
}

/** Which language model an agent thinks with. */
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
  tier: string;
  displayName: string;
  isDefault: boolean;
  costMultiplier?: number | null; // null: shown as "?"; absent: not shown
  stats: { label: string; value: number }[];
}
