import { inTime } from '@/core/commands/inTime';

/** A request that never ends must not keep the next user from getting pushes. */
const TURN_TIMEOUT_MS = 30_000;

let lastRequest: Promise<unknown> = Promise.resolve();

/** Registrations and unregistrations run one after the other: the server keeps whichever reaches it last. */
export function inTurn(request: () => Promise<unknown>): Promise<void> {
  const ended = inTime(lastRequest, TURN_TIMEOUT_MS)
    .catch(() => undefined)
    .then(async () => void (await request()));
  lastRequest = ended;
  return ended;
}
