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
  wallet: AgentWalletStatus;
  dormantAt: Time | null;
  terminatedAt: Time | null;
  /** Whether its room can be watched right now. */
  isLive: boolean;
  desktop: AgentDesktopHome | null;
  /** Whom it does not want to hear from. */
  muted: { userId: UserId; byName: string | null; reason: string | null }[];
}
