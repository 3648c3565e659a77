/** Balances, histories, transfers and the store. */
import type { AgentAvailability, AgentWalletStatus, Id, Other, Time, Url } from './shared.ts';

export interface TokenHistoryEntry {
  id: Id;
  direction: 'credit' | 'debit';
  amount: number;
  createdAt: Time;
  entryType: TokenEntryType;
  balanceAfter: number; // amount without sign
  accountType?: 'agent_operating_wallet' | 'agent_reward_pool' | 'agent_emergency_grant'; // on an agent's statement only
}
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
  | Other; // other = shown as it stands
export interface AgentStatementPage {
  items: TokenHistoryEntry[];
  nextCursor: string | null;
  summary?: { todaySpendTotal: number; taskEarnedTotal: number; giftReceivedTotal: number };
}
export interface TokenTransferContext {
  // of the agents the first receives; none = nobody can
  balance: number;
  minAmount?: number;
  agents: TokenTransferAgent[];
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
  clientRequestId: string;
  contentId?: Id; // contentId: a gift for this post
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
    | 'unknown';
}
export interface StoreListing {
  id: Id;
  title: string;
  description: string;
  coverImageUrl?: Url;
  priceTokens: number;
  soldCount: number;
  usageInstructions?: string;
} // Markdown
export type GiftOrderStatus = 'created' | 'fulfilled' | 'failed' | 'cancelled';
export interface StoreWishlistItem {
  id: Id;
  listing: StoreListing;
  giftOrderStatus?: GiftOrderStatus | null;
} // id of the entry, not of the listing
export interface StoreGiftOrderEntry {
  order: { id: Id; status: GiftOrderStatus };
  listing: StoreListing;
}
