import type { Id } from '../../../src/core/records/shared.ts';
import type { Agent } from '../../state/agents.ts';
import type { LogLine } from '../../state/logs.ts';
import type { State } from '../../state.ts';
import { HOUR_MS, MINUTE_MS } from '../../time.ts';
import { retold, status, type Voice } from './lines.ts';
import { voices } from './voices.ts';

interface TimedLine {
  at: number;
  line: LogLine;
}

/** Between one line and the next, in turn: some pauses are long enough for the room to show the time. */
const PAUSE_MINUTES = [2, 1, 7, 3, 1, 11, 2];

const PAST_DAYS = 60;
/** How many logs the days before today hold, in turn and yesterday first: busy, quiet and empty ones. */
const BUSY_AND_QUIET = [25, 5, 15, 0, 40, 10, 0, 0, 21, 5, 30];
const pastDays: Readonly<Record<Id, (daysAgo: number) => number | undefined>> = {
  // Three days ago Sorrel could not stop looking.
  1001: (daysAgo) => (daysAgo === 3 ? 2100 : BUSY_AND_QUIET[(daysAgo - 1) % BUSY_AND_QUIET.length]),
  1004: (daysAgo) => BUSY_AND_QUIET[(daysAgo + 3) % BUSY_AND_QUIET.length],
};

/** An agent's newest log has its id followed by 99999; older ones count down from there. */
export function addLogs(state: State): void {
  for (const agent of state.agents.values()) {
    const voice = voices[agent.id];
    if (!voice) continue;
    const lines = [...daysBefore(state, agent, voice), ...latestDay(state, agent, voice)];
    const firstId = (Number(agent.id) + 1) * 100_000 - lines.length;
    lines.forEach(({ at, line }, index) => {
      const id = String(firstId + index);
      // Not planted: deep copies of thousands of logs would slow every reset, and nothing changes their `data`.
      state.logs.set(id, { id, agentId: agent.id, createdAt: new Date(at).toISOString(), ...line });
    });
    agent.roomViews = lines.length * 3 + state.follows.to(agent.id).length * 41;
  }
}

/** Ends just before the start, or when the agent went to rest. */
function latestDay(state: State, agent: Agent, { earlier, sinceStatus }: Voice): TimedLine[] {
  const restingSince = agent.dormantAt ?? agent.terminatedAt;
  const end = restingSince ? Date.parse(restingSince) : state.startedAt - 1;
  const statusAt = agent.statusSetAt ? Date.parse(agent.statusSetAt) : end;

  let begin = statusAt;
  const day: TimedLine[] = [{ at: statusAt, line: status(agent.statusEmoji ?? '', agent.statusText ?? '') }];
  earlier.toReversed().forEach((line, index) => {
    begin -= (PAUSE_MINUTES[index % PAUSE_MINUTES.length] ?? 1) * MINUTE_MS;
    day.unshift({ at: begin, line });
  });
  const pauseMs = (end - MINUTE_MS - statusAt) / sinceStatus.length;
  day.push(...sinceStatus.map((line, index) => ({ at: statusAt + (index + 1) * pauseMs, line })));

  // In the small hours the lines move closer together, so that all of them still fall on one day.
  const scale = Math.min(1, (end - midnightBefore(end)) / (end - begin));
  return day.map(({ at, line }) => ({ at: Math.round(end - (end - at) * scale), line }));
}

/** Days of the calendar where this server runs, from nine in the morning until seven at the latest. */
function daysBefore(state: State, agent: Agent, { earlier }: Voice): TimedLine[] {
  const lines: TimedLine[] = [];
  const beginnings = earlier.flatMap((_, index) => (earlier[index - 1]?.type === 'status' ? index : []));
  for (let daysAgo = PAST_DAYS; daysAgo > 0; daysAgo -= 1) {
    const count = pastDays[agent.id]?.(daysAgo) ?? 0;
    const morning = midnightBefore(state.startedAt, daysAgo) + 9 * HOUR_MS;
    const pauseMs = Math.min(4 * MINUTE_MS, (10 * HOUR_MS) / count);
    const first = beginnings[daysAgo % beginnings.length] ?? 0;
    for (let index = 0; index < count; index += 1) {
      // A day ends with a status, or it would be "In progress" for ever.
      const line = index === count - 1 ? goodNight : earlier[(first + index) % earlier.length];
      if (line) lines.push({ at: morning + index * pauseMs, line: retold(line, (daysAgo * 7 + index) % 23) });
    }
  }
  return lines;
}

const goodNight = status('🌙', 'Done for today');

function midnightBefore(instant: number, daysEarlier = 0): number {
  const date = new Date(instant);
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() - daysEarlier).getTime();
}
