import { useEffect, useState } from 'react';
import { analytics } from '@/core/analytics/analytics';
import { appState } from '@/platform/app/appState';
import { device } from '@/platform/device/device';

export type SocialAuthMethod = 'apple' | 'google' | 'discord';
export type AuthMethod = 'email' | SocialAuthMethod;
export type AuthFlowPhase = 'oauth' | 'email_code_send' | 'email_code_verify' | 'profile_completion';
export type AuthFlowSource = 'signIn' | 'signUp' | 'social_auth';

/** A running sign-in attempt. It holds the lock until it ends, a minute at most. */
export interface AuthFlow {
  readonly id: string;
  readonly method: AuthMethod;
  readonly phase: AuthFlowPhase;
  readonly source: AuthFlowSource;
  /** Milliseconds since the epoch, like `expiresAt`. */
  readonly startedAt: number;
  readonly expiresAt: number;
}

interface AuthFlowRequest {
  /** The id of an earlier step, so that all steps of one attempt are told as one. */
  flowId?: string;
  method: AuthMethod;
  phase: AuthFlowPhase;
  source: AuthFlowSource;
}

const LEASE_MS = 60_000;

type Listener = (flow: AuthFlow | null) => void;

// One lock for the whole app: whatever screen starts a sign-in, at most one runs.
let activeFlow: AuthFlow | null = null;
let leaseTimer: ReturnType<typeof setTimeout> | undefined;
let idCounter = 0;
const listeners = new Set<Listener>();

export const isSocialAuthProvider = (method: AuthMethod): method is SocialAuthMethod => method !== 'email';

export function beginAuthFlow(
  request: AuthFlowRequest,
): { ok: true; flow: AuthFlow } | { ok: false; activeFlow: AuthFlow } {
  releaseStaleAuthFlow('begin_auth_flow');
  if (activeFlow) {
    trackBlocked(activeFlow, request);
    return { ok: false, activeFlow };
  }

  const { method, phase, source } = request;
  const startedAt = Date.now();
  const flow: AuthFlow = {
    id: request.flowId ?? newFlowId(method, startedAt),
    method,
    phase,
    source,
    startedAt,
    expiresAt: startedAt + LEASE_MS,
  };
  hold(flow);
  analytics.track('auth_flow_started', { flow_id: flow.id, method, phase, platform: device.os, source });
  return { ok: true, flow };
}

/** Gives the released flow; nothing when the lock has passed on to another one meanwhile. */
export function finishAuthFlow(flowId: string): AuthFlow | null {
  if (activeFlow?.id !== flowId) return null;
  const flow = activeFlow;
  hold(null);
  return flow;
}

export const resetAuthFlow = (): void => hold(null);

export function getActiveAuthFlow(): AuthFlow | null {
  releaseStaleAuthFlow('get_active_auth_flow');
  return activeFlow;
}

export const isAuthFlowInFlight = (): boolean => getActiveAuthFlow() !== null;

/** Frees the lock if the lease of its holder has run out. */
export function releaseStaleAuthFlow(reason: string, now = Date.now(), appPhase?: string): AuthFlow | null {
  const flow = activeFlow;
  if (!flow || flow.expiresAt > now) return null;
  hold(null);
  analytics.track('auth_flow_timeout_released', {
    duration_ms: now - flow.startedAt,
    flow_id: flow.id,
    method: flow.method,
    phase: flow.phase,
    source: flow.source,
    platform: device.os,
    reason,
    app_state: appPhase,
  });
  return flow;
}

/** The listener hears of the present holder at once, then of every change. */
export function subscribeAuthFlow(listener: Listener): () => void {
  listeners.add(listener);
  listener(getActiveAuthFlow());
  return () => {
    listeners.delete(listener);
  };
}

export function useActiveAuthFlow(): AuthFlow | null {
  const [flow, setFlow] = useState(getActiveAuthFlow);
  useEffect(() => {
    const unsubscribe = subscribeAuthFlow(setFlow);
    // Timers sleep while the app is in the background; an attempt may have run out there.
    const stopListening = appState.subscribe((phase) => {
      releaseStaleAuthFlow('app_state_change', Date.now(), phase);
    });
    return () => {
      unsubscribe();
      stopListening();
    };
  }, []);
  return flow;
}

function hold(flow: AuthFlow | null): void {
  activeFlow = flow;
  clearTimeout(leaseTimer);
  if (flow) watchLease(flow);
  for (const listener of [...listeners]) listener(flow);
}

function watchLease(flow: AuthFlow): void {
  leaseTimer = setTimeout(() => {
    releaseStaleAuthFlow('timeout');
    // Timers and the clock don't agree to the millisecond.
    if (activeFlow === flow) watchLease(flow);
  }, flow.expiresAt - Date.now());
}

function newFlowId(method: AuthMethod, startedAt: number): string {
  idCounter += 1;
  return `${method}-${startedAt.toString(36)}-${idCounter.toString(36)}`;
}

function trackBlocked(holder: AuthFlow, attempted: AuthFlowRequest): void {
  analytics.track('auth_flow_blocked_by_inflight', {
    active_duration_ms: Date.now() - holder.startedAt,
    active_flow_id: holder.id,
    active_method: holder.method,
    active_phase: holder.phase,
    attempted_method: attempted.method,
    attempted_phase: attempted.phase,
    flow_id: holder.id,
    platform: device.os,
    source: attempted.source,
  });
}
