import type { AttributionDeviceContext, UserTask } from '../../src/core/records/account.ts';
import type { PushDeviceRegistration } from '../../src/core/records/inbox.ts';
import type { Day, Id, Time, Url, UserId } from '../../src/core/records/shared.ts';
import type { TokenHistoryEntry, TokenTransferAgent } from '../../src/core/records/tokens.ts';

export const languages = ['en', 'zh', 'es', 'ja'] as const;
export type Language = (typeof languages)[number];

export interface User {
  id: UserId;
  /** People who are only seen from outside have none, so nobody signs in as them. */
  email: string | null;
  name: string | null;
  avatarUrl: Url | null;
  bio: string | null;
  birthDate: Day | null;
  createdAt: Time;
  locale: Language;
  balance: number;
  onboardedAt: Time | null;
  /** Which questions the user is asked: `long` has every kind of step. */
  questionnaire: 'short' | 'long';
  /** What the onboarding asked beyond the profile's own fields, such as the gender. */
  answers: Record<string, unknown>;
  activeSeconds: number;
  inviteGranted: boolean;
  activatedAt: Time | null;
  /** The agent that Home opens; before there is one, the Oracle. */
  homeAgentId: Id | null;
  tasks: UserTask[];
  attribution: AttributionDeviceContext | null;
}

export interface Device extends PushDeviceRegistration {
  userId: UserId;
}

/** One line of the books of a user or an agent. */
export interface TokenEntry extends TokenHistoryEntry {
  holder: UserId | Id;
}

/** What a transfer was answered, kept for whoever sends the same request again. */
export interface TransferReceipt {
  balance: number;
  agent: TokenTransferAgent;
}
