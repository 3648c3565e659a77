import type { Live } from '../../live.ts';
import { retold } from '../../seeds/rooms/lines.ts';
import { voiceOf } from '../../seeds/rooms/voices.ts';
import type { Agent } from '../../state/agents.ts';
import type { Log } from '../../state/logs.ts';
import type { State } from '../../state.ts';
import { announceAgent } from '../agents/announce.ts';
import { logsOf } from '../lookups.ts';
import { instantOf } from '../pages.ts';
import { logFor } from './roomViews.ts';

const TURNS = ['thinking', 'tool_call', 'share_moment', 'status'];

/** The agent goes on with its day: a thought, a tool call, a moment and a status, in turn and in its own words. */
export function writeNextLog(state: State, live: Live, agent: Agent): void {
  const written = logsOf(state, agent.id).filter(({ createdAt }) => instantOf(createdAt) >= state.startedAt);
  const type = TURNS[written.length % TURNS.length];
  const lines = voiceOf(agent.id).earlier.filter((line) => line.type === type);
  const line = lines[Math.floor(written.length / TURNS.length) % lines.length];
  if (!line) throw new Error(`${agent.name} has no words for a log of the type "${type}".`);

  const log: Log = { ...retold(line, 0), id: state.newId(), agentId: agent.id, createdAt: state.time() };
  state.logs.set(log.id, log);
  live.toRoom(agent.id, 'heartbeat_log.appended', logFor(state, null, log));
  if (type !== 'status') return;
  agent.statusEmoji = log.data?.statusEmoji ?? null;
  agent.statusText = log.data?.statusText ?? null;
  agent.statusSetAt = log.createdAt;
  announceAgent(state, live, agent);
}
