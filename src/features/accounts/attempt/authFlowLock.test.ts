/*
 * Exercises the sign-in lock under Jest's fake timers, which drive both `Date.now()` and the lease
 * timer. The lock lives in module variables, so the tests share one and start by resetting it. Its
 * behaviour is read from return values, from a subscribed listener and from the recorded analytics
 * calls.
 */
import { analytics } from '@/core/analytics/analytics';
import {
  beginAuthFlow,
  finishAuthFlow,
  getActiveAuthFlow,
  releaseStaleAuthFlow,
  resetAuthFlow,
  subscribeAuthFlow,
} from './authFlowLock';

const email = { method: 'email', phase: 'email_code_send', source: 'signUp' } as const;
const google = { method: 'google', phase: 'oauth', source: 'social_auth' } as const;

const track = jest.spyOn(analytics, 'track').mockReturnValue(undefined);
/**
 * Pairs each event name with its `reason`; events that carry none, like `auth_flow_started`, show
 * undefined.
 */
const events = () => track.mock.calls.map(([name, params]) => [name, params?.reason]);

beforeEach(() => {
  jest.useFakeTimers();
  resetAuthFlow();
  track.mockClear();
});
afterEach(() => jest.useRealTimers());

const begin = (request: Parameters<typeof beginAuthFlow>[0] = email) => {
  const started = beginAuthFlow(request);
  if (!started.ok) throw new Error('The lock is held.');
  return started.flow;
};

test('one attempt keeps all others out until it ends', () => {
  const flow = begin();
  // One millisecond short of the lease, so the holder is still in.
  jest.advanceTimersByTime(59_999);
  expect(beginAuthFlow(google)).toEqual({ ok: false, activeFlow: flow });
  // Even the holder's own id doesn't get in: a flow must be finished before its next step can
  // begin.
  expect(beginAuthFlow({ ...email, flowId: flow.id }).ok).toBe(false);
  expect(track).toHaveBeenLastCalledWith(
    'auth_flow_blocked_by_inflight',
    expect.objectContaining({ active_flow_id: flow.id, active_duration_ms: 59_999, source: 'signUp' }),
  );
  expect(finishAuthFlow('another')).toBeNull();
  expect(finishAuthFlow(flow.id)).toBe(flow);
  expect(begin(google).method).toBe('google');
});

test('ids differ within a millisecond; one that is handed in stays', () => {
  const first = begin();
  finishAuthFlow(first.id);
  expect(begin({ ...email, flowId: first.id }).id).toBe(first.id);
  finishAuthFlow(first.id);
  // The fake clock stands still here, so only the counter in the id makes the difference.
  expect(begin().id).not.toBe(first.id);
});

test('a lease ends after a minute, also when its timer fires early', () => {
  const heard = jest.fn();
  const flow = begin();
  const unsubscribe = subscribeAuthFlow(heard);
  expect(heard).toHaveBeenLastCalledWith(flow);

  // The clock lags behind the timers.
  jest.setSystemTime(Date.now() - 3);
  // The timer fires when the clock reads 59,997 ms after the start. The lock isn't released yet,
  // and a new timer waits for the remaining 3 ms.
  jest.advanceTimersByTime(60_000);
  expect(heard).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(3);
  expect(heard).toHaveBeenLastCalledWith(null);
  expect(events()).toEqual([
    ['auth_flow_started', undefined],
    ['auth_flow_timeout_released', 'timeout'],
  ]);

  unsubscribe();
  begin();
  expect(heard).toHaveBeenCalledTimes(2);
});

test('while timers sleep, the next look at the lock frees it', () => {
  const look: [string, () => unknown][] = [
    ['begin_auth_flow', () => begin()],
    ['get_active_auth_flow', () => getActiveAuthFlow()],
    ['app_state_change', () => releaseStaleAuthFlow('app_state_change', Date.now(), 'active')],
  ];
  for (const [reason, lookAgain] of look) {
    resetAuthFlow();
    begin();
    track.mockClear();
    // Moves the clock without firing timers. Exactly 60,000 ms is enough, as a flow counts as
    // stale once `expiresAt` is no longer above now.
    jest.setSystemTime(Date.now() + 60_000);
    lookAgain();
    expect(events()[0]).toEqual(['auth_flow_timeout_released', reason]);
  }
  expect(track.mock.lastCall?.[1]).toMatchObject({ app_state: 'active' });
});
