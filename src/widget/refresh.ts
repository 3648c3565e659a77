import { fetchAgentRoomHeartbeatLogs } from '@/core/api/content';
import { fetchHomeEntryAgent } from '@/core/api/home';
import { newestLogWithText } from '@/core/format/heartbeatLog';
import { nativeDesktopWidgetStore as store } from './nativeDesktopWidgetStore';
import { payloadForLog, type NativeDesktopWidgetPayload } from './payload';

const THROTTLE_MS = 300_000;
const LOGS_READ = 20;

let lastStartMs = 0;
/** Incremented to make running refreshes stale: one stores its result only if this hasn't changed. */
let generation = 0;
let mutations: Promise<unknown> = Promise.resolve();

/** Runs changes of the store one after another: each takes several writes, which must not interleave. */
function enqueueNativeDesktopWidgetMutation(task: () => Promise<void>): Promise<void> {
  const done = mutations.then(task);
  mutations = done.catch(() => undefined);
  return done;
}

async function buildNativeDesktopWidgetPayload(agentId: string, startedAtMs: number) {
  const { logs } = await fetchAgentRoomHeartbeatLogs(agentId, { limit: LOGS_READ });
  return payloadForLog(agentId, newestLogWithText(logs), startedAtMs);
}

/** Shows the newest log of the user's own agent in the widget, and resolves to what the widget then shows. */
export async function refreshNativeDesktopWidget({
  force = false,
} = {}): Promise<NativeDesktopWidgetPayload> {
  const now = Date.now();
  if (!force && now - lastStartMs < THROTTLE_MS) return store.readActive();
  lastStartMs = now;
  const own = ++generation;
  const isCurrent = () => own === generation;

  const agent = await fetchHomeEntryAgent();
  if (!isCurrent()) return store.readActive();
  const mayShow = agent?.isOwner === true && agent.canUseDesktopLayout === true;
  const payload = mayShow ? await buildNativeDesktopWidgetPayload(agent.id, now) : null;

  await enqueueNativeDesktopWidgetMutation(async () => {
    if (isCurrent()) await (payload ? store.write(payload) : store.clear());
  });
  return payload && isCurrent() ? payload : store.readActive();
}

/** Cancels running refreshes: their results are stale and won't be stored. */
export function voidWidgetRefreshes(): void {
  generation += 1;
  lastStartMs = 0;
}

export function clearNativeDesktopWidget(): Promise<void> {
  voidWidgetRefreshes();
  return enqueueNativeDesktopWidgetMutation(() => store.clear());
}
