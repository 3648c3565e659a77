import { fetchAgentRoomHeartbeatLogs } from '@/core/api/content';
import { fetchHomeEntryAgent } from '@/core/api/home';
import { newestLogWithText } from '@/core/format/heartbeatLog';
import { nativeDesktopWidgetStore as store } from './nativeDesktopWidgetStore';
import { payloadForLog, type NativeDesktopWidgetPayload } from './payload';

const THROTTLE_MS = 300_000;
const LOGS_READ = 20;

let lastStartMs = 0;
/** A refresh stores its result only while this still has the value that it began with. */
let generation = 0;
let mutations: Promise<unknown> = Promise.resolve();

/** A change of the store takes several steps, which those of the next must not come between. */
function enqueueNativeDesktopWidgetMutation(task: () => Promise<void>): Promise<void> {
  const done = mutations.then(task);
  mutations = done.catch(() => undefined);
  return done;
}

async function buildNativeDesktopWidgetPayload(agentId: string, startedAtMs: number) {
  const { logs } = await fetchAgentRoomHeartbeatLogs(agentId, { limit: LOGS_READ });
  return payloadForLog(agentId, newestLogWithText(logs), startedAtMs);
}

/** Brings the newest log of the user's own agent into the widget, and gives what the widget shows then. */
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

/** Refreshes under way store nothing any more. */
export function voidWidgetRefreshes(): void {
  generation += 1;
  lastStartMs = 0;
}

export function clearNativeDesktopWidget(): Promise<void> {
  voidWidgetRefreshes();
  return enqueueNativeDesktopWidgetMutation(() => store.clear());
}
