/*
 * Turns the steps of a sign-in into analytics events with snake_case fields. Small helpers build
 * the fields that related events share, and each exported function adds its own before sending.
 * The flow id appears in the events for codes, rate limits and providers, so the steps of one
 * attempt can be joined; login and sign-up carry only the method.
 */
import { analytics } from '@/core/analytics/analytics';
import { track as trackInstallEvent } from '@/navigation/attribution/installAttribution';
import type { AuthErrorSummary } from './authError';
import type { AuthFlow, AuthFlowPhase, AuthMethod, SocialAuthMethod } from './authFlowLock';

/** What is told of sign-ins. Of an e-mail address only its domain leaves the phone. */

export function trackLogin(method: AuthMethod): void {
  // A login is told to both trackers, while a sign-up goes to the install tracker alone.
  analytics.track('login', { method });
  trackInstallEvent('login', { method });
}

export const trackSignUp = (method: AuthMethod): void =>
  trackInstallEvent('sign_up', { method, source: 'client_auth_flow' });

interface EmailCodeEvent {
  emailDomain: string | undefined;
  flowId: string;
}

/**
 * Method and phase are fixed here, so started, succeeded and failed events can't differ in them.
 */
const emailCodeParams = ({ emailDomain, flowId }: EmailCodeEvent) => ({
  email_domain: emailDomain,
  flow_id: flowId,
  method: 'email',
  phase: 'email_code_send',
});

/**
 * Without an error all four fields are undefined, so callers can spread the result
 * unconditionally.
 */
const errorParams = (error: AuthErrorSummary | undefined) => ({
  clerk_code: error?.clerkCode,
  http_status: error?.httpStatus,
  message_key: error?.messageKey,
  retry_after: error?.retryAfterSeconds,
});

export const trackAuthEmailCodeSendStarted = (event: EmailCodeEvent): void =>
  analytics.track('auth_email_code_send_started', emailCodeParams(event));

export const trackAuthEmailCodeSendSucceeded = (event: EmailCodeEvent & { cooldownSeconds: number }): void =>
  analytics.track('auth_email_code_send_succeeded', {
    cooldown_seconds: event.cooldownSeconds,
    ...emailCodeParams(event),
  });

export const trackAuthEmailCodeSendFailed = (event: EmailCodeEvent & { error: AuthErrorSummary }): void =>
  analytics.track('auth_email_code_send_failed', {
    ...errorParams(event.error),
    ...emailCodeParams(event),
  });

/**
 * `flowId` is the attempt that hit the limit; `activeFlow` is reported beside it and may be
 * another one. If it is null, the three active_ fields are undefined.
 */
interface RateLimitEvent {
  activeFlow: AuthFlow | null;
  error: AuthErrorSummary;
  flowId: string;
  method: AuthMethod;
  phase: AuthFlowPhase;
}

export const trackAuthClerkRateLimited = ({
  activeFlow,
  error,
  flowId,
  method,
  phase,
}: RateLimitEvent): void =>
  analytics.track('auth_clerk_rate_limited', {
    active_flow_id: activeFlow?.id,
    active_flow_method: activeFlow?.method,
    active_flow_phase: activeFlow?.phase,
    ...errorParams(error),
    flow_id: flowId,
    method,
    phase,
  });

interface ProviderEvent {
  durationMs: number;
  flowId: string;
  method: SocialAuthMethod;
}

const providerParams = ({ durationMs, flowId, method }: ProviderEvent) => ({
  duration_ms: durationMs,
  flow_id: flowId,
  method,
  phase: 'oauth',
});

export const trackAuthOAuthCompleted = (event: ProviderEvent & { signedUp: boolean }): void =>
  analytics.track('auth_oauth_completed', {
    ...providerParams(event),
    signed_up: event.signedUp,
    status: 'completed',
  });

/**
 * The reason tells a user who backed out from a real failure. The error is optional, as a
 * cancelled attempt may have none to report.
 */
export const trackAuthOAuthFailed = (
  event: ProviderEvent & { reason: 'cancelled' | 'failed'; error?: AuthErrorSummary },
): void =>
  analytics.track('auth_oauth_failed', {
    ...errorParams(event.error),
    ...providerParams(event),
    reason: event.reason,
  });
