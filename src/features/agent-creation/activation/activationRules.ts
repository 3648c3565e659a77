import { ErrorCode, isApiException } from '@/core/api/request/errors';

export const DEFAULT_TARGET_SECONDS = 18_000;
const HOUR_SECONDS = 3600;

const inHoursAndMinutes = (seconds: number) => ({
  hours: Math.floor(seconds / HOUR_SECONDS),
  minutes: Math.floor((seconds % HOUR_SECONDS) / 60),
});

export function activityProgress(currentSeconds: number, totalSeconds: number) {
  const total = totalSeconds > 0 ? totalSeconds : 1;
  const current = Math.max(currentSeconds, 0);
  return {
    ratio: Math.min(current / total, 1),
    targetHours: Math.ceil(total / HOUR_SECONDS),
    spent: inHoursAndMinutes(current),
    remaining: inHoursAndMinutes(Math.max(0, total - current)),
  };
}

/** An ended session, a timeout and too many attempts say nothing about the code. */
const STATUSES_WITHOUT_JUDGEMENT = [401, 408, 429];

/** The server has looked at the code and doesn't take it. */
export function isRefusedCode(error: unknown): boolean {
  if (!isApiException(error)) return false;
  const { errorCode, statusCode } = error;
  if (errorCode === ErrorCode.ACTIVATION_INVALID_INVITE) return true;
  return statusCode >= 400 && statusCode < 500 && !STATUSES_WITHOUT_JUDGEMENT.includes(statusCode);
}
