/*
 * Fills an agent's chat with a chosen number of messages by having the backend emit session
 * events. The chat is opened first, and the messages are sent once its conversation requests show
 * that it is listening; the newest message appearing on the page ends the wait.
 */
import type { ChatMessage } from '../src/core/records/chat.ts';
import type { Session } from './Session.ts';

const MINUTE_MS = 60_000;

export const message = (id: number, at: number, body: string): ChatMessage => ({
  id: String(id),
  direction: id % 2 ? 'to_agent' : 'to_parent',
  messageType: 'text',
  data: null,
  body,
  read: true,
  createdAt: new Date(at).toISOString(),
  replyTo: null,
  chatEmojiReaction: null,
});

export const tell = ({ backend }: Session, agentId: string, kind: string, payload: object) =>
  backend.control('emit', {
    namespace: 'home-session',
    agentId,
    name: 'session_event',
    payload: { kind, agentId, payload },
  });

/** Opens the chat with an agent, and gives it so many messages at once. */
export async function openLongChat(bench: Session, agentId: string, held: number): Promise<void> {
  const { page, backend } = bench;
  const pages = async () => (await backend.requests({ path: `home/agents/${agentId}/conversation` })).length;
  // Counted from the requests made before, so that a chat opened a second time in the same session
  // also waits for two new ones.
  const joined = (await pages()) + 2;
  await bench.open(`/chat/${agentId}`);
  // The second page follows the join; events before it would go nowhere.
  while ((await pages()) < joined) await page.waitForTimeout(50);

  const now = Date.now();
  // Age 0 is the newest: of 50 messages it has id 50 and is 7 minutes old, while age 49 has id 1
  // and is 350 minutes old.
  const messages = Array.from({ length: held }, (_, age) =>
    message(
      held - age,
      now - (age + 1) * 7 * MINUTE_MS,
      `Note ${age}: ${'the beans are thinking it over. '.repeat(1 + (age % 4))}`,
    ),
  );
  await tell(bench, agentId, 'resume_state', { messages });
  await page.getByText('Note 0:').waitFor();
}
