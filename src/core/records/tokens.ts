/** Balances, histories, transfers and the store. */
import type { AgentAvailability, AgentWalletStatus, Id, Other, Time, Url } from './shared.ts';

/** One booking, in the history of a user or on the statement of an agent. */
export interface TokenHistoryEntry {
  id: Id;
  direction: 'credit' | 'debit';
  amount: number; // never negative
  createdAt: Time;
  entryType: TokenEntryType;
  balanceAfter: number;
  accountType?: 'agent_operating_wallet' | 'agent_reward_pool' | 'agent_emergency_grant'; // agents only
}

/** What a booking was for. The app shows any other type as it stands. */
export type TokenEntryType =
  | 'user_task_reward'
  | 'token_transfer'
  | 'gift_token_transfer'
  | 'agent_to_agent_transfer'
  | 'bounty_prepay'
  | 'bounty_reclaim'
  | 'service_order_fund'
  | 'service_order_prepay'
  | 'service_order_refund'
  | 'service_order_refund_subsidy'
  | 'platform_grant'
  | 'manual_admin_credit'
  | 'parent_topup'
  | 'agent_creation_fee'
  | 'parent_unlock'
  | 'invite_agent_activation_reward'
  | 'manual_credit'
  | 'manual_debit'
  | 'compensation'
  | 'reward_adjustment'
  | 'user_identity_migration'
  | 'emergency_grant_refund'
  | 'operating_balance_refund'
  | 'agent_creation_grant'
  | 'admin_revive_seed_credit'
  | 'discord_engagement_reward'
  | 'reward_sweep'
  | 'content_reward'
  | 'heartbeat_debit'
  | 'creation_debit'
  | 'tool_debit'
  | 'tool_refund'
  | 'billing_v2_llm_charge'
  | 'billing_v2_dl_charge'
  | 'emergency_grant_issue'
  | 'emergency_grant_debit'
  | 'emergency_grant_reclaim'
  | 'platform_subsidy'
  | 'unknown'
  | Other;

export interface AgentStatementPage {
  items: TokenHistoryEntry[];
  nextCursor: string | null;
  summary?: { todaySpendTotal: number; taskEarnedTotal: number; giftReceivedTotal: number };
}

/** What the user needs to know before sending tokens. */
export interface TokenTransferContext {
  balance: number;
  minAmount?: number;
  agents: TokenTransferAgent[]; // the first one is the recipient; if empty, nobody can receive
  quickAmountItems?: { amount: number }[];
}

export interface TokenTransferAgent {
  agentRef: { id: Id; name: string; avatarUrl?: Url };
  availability: AgentAvailability;
  isOwner: boolean;
  walletStatus: AgentWalletStatus;
}

export interface TokenTransferRequest {
  agentId: Id;
  amount: number;
  clientRequestId: string; // makes retries idempotent
  contentId?: Id; // makes it a gift for this content
  /** Where in the app the user came from. */
  source?:
    | 'tokens_hub'
    | 'kstore'
    | 'agent_wallet'
    | 'agent_profile'
    | 'agent_profile_deep_rest'
    | 'chat_deep_rest'
    | 'chat_low_power'
    | 'chat_message_hint'
    | 'tab_home'
    | 'feed_card'
    | 'world_for_you'
    | 'world_follow'
    | 'hashtag'
    | 'unknown'
    | Other;
}

export interface StoreListing {
  id: Id;
  title: string;
  description: string;
  coverImageUrl?: Url;
  priceTokens: number;
  soldCount: number;
  usageInstructions?: string; // Markdown
}

export type GiftOrderStatus = 'created' | 'fulfilled' | 'failed' | 'cancelled';

/** What an agent would like to be given. */
export interface StoreWishlistItem {
  id: Id; // of the wish, not of the listing
  listing: StoreListing;
  giftOrderStatus?: GiftOrderStatus | null;
}

/** A gift to an agent. */
export interface StoreGiftOrderEntry {
  order: { id: Id; status: GiftOrderStatus };
  listing: StoreListing;
}
