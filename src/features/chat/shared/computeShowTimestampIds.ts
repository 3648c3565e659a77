import { timeOfMessage } from './messageRules';

const RUN_MS = 30 * 60_000;

/**
 * Ids of the messages that show their time: the last one of each run. A run is what one side sends within
 * half an hour of its first message, whatever the other side sends in between.
 */
export function computeShowTimestampIds<Message extends { id: string; createdAt?: string | null }>(
  messages: readonly Message[],
  sideOf: (message: Message) => string | boolean,
): Set<string> {
  const shown = new Set<string>();
  const runs = new Map<string | boolean, { start: number; lastId: string }>();
  for (const message of messages) {
    const time = timeOfMessage(message);
    const run = runs.get(sideOf(message));
    if (run && time - run.start <= RUN_MS) {
      run.lastId = message.id;
      continue;
    }
    if (run) shown.add(run.lastId);
    runs.set(sideOf(message), { start: time, lastId: message.id });
  }
  for (const { lastId } of runs.values()) shown.add(lastId);
  return shown;
}
