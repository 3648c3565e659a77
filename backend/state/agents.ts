import type { AgentDesktopHome, HomeAgent } from '../../src/core/records/home.ts';
import type {
  AgentAvailability,
  AgentStatus,
  AgentWalletStatus,
  Id,
  Time,
  Url,
  UserId,
} from '../../src/core/records/shared.ts';
import type { TokenHistoryEntry } from '../../src/core/records/tokens.ts';

export type AgentAccount = NonNullable<TokenHistoryEntry['accountType']>;

export interface Agent {
  id: Id;
  /** The person it lives with; the Oracle lives with nobody. */
  ownerId: UserId | null;
  role: 'oracle' | 'companion';
  name: string;
  avatarUrl: Url | null;
  bio: string | null;
  createdAt: Time;
  setupState: HomeAgent['setupState'];
  hasClickedPassedVerdictCard: boolean;
  availability: AgentAvailability['state'];
  status: AgentStatus;
  statusText: string | null;
  statusEmoji: string | null;
  statusSetAt: Time | null;
  heartbeatPolicy: 'regular' | 'silent';
  /** Null leaves the choice of model to the agent. */
  modelTier: string | null;
  /** What it lives on: its operating wallet. */
  wallet: AgentWalletStatus;
  /** The balances of its other accounts. */
  reserves: Record<Exclude<AgentAccount, 'agent_operating_wallet'>, number>;
  dormantAt: Time | null;
  terminatedAt: Time | null;
  /** Whether its room can be watched right now. */
  isLive: boolean;
  /** How often somebody has entered its room. */
  roomViews: number;
  desktop: AgentDesktopHome | null;
  /** Whom it does not want to hear from. */
  muted: { userId: UserId; byName: string | null; reason: string | null }[];
}

export const ORACLE_ID = '1000';

/** An agent as it is once everything about it is settled. */
export const newAgent = (
  agent: Pick<Agent, 'id' | 'ownerId' | 'name' | 'createdAt'> & Partial<Agent>,
): Agent => ({
  role: 'companion',
  avatarUrl: null,
  bio: null,
  setupState: 'ready',
  hasClickedPassedVerdictCard: true,
  availability: 'active',
  status: 'normal',
  statusText: null,
  statusEmoji: null,
  statusSetAt: null,
  heartbeatPolicy: 'regular',
  modelTier: null,
  wallet: { balance: 400, canReviveWithTopup: false },
  reserves: { agent_reward_pool: 0, agent_emergency_grant: 0 },
  dormantAt: null,
  terminatedAt: null,
  isLive: false,
  roomViews: 0,
  desktop: null,
  muted: [],
  ...agent,
});
