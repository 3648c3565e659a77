import { isApiException } from '@/core/api/request/errors';
import type { ChatMessage, OracleVerdictData } from '@/core/records/chat';
import type { Time } from '@/core/records/shared';

export const getOracleVerdictData = (message: ChatMessage | null | undefined): OracleVerdictData | null =>
  message?.messageType === 'oracle_verdict_card' ? (message.data ?? null) : null;

/** The time of the next challenge, for as long as the server hasn't opened it. */
export const nextChallengeAt = (verdict: OracleVerdictData | null): Time | null =>
  verdict && verdict.passed !== true && verdict.retryAvailable !== true
    ? verdict.nextContactAt || null
    : null;

/** The server decides when it ends; the phone's clock has no say. */
export const isOracleCooldownActive = (verdict: OracleVerdictData | null): boolean =>
  verdict?.passed === false && nextChallengeAt(verdict) !== null;

export const isOracleCooldownError = (error: unknown): boolean =>
  isApiException(error) && error.errorCode === 'oracle_cooldown_active';
