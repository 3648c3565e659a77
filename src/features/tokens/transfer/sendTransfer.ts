import { reloadOwnProfile } from '@/core/api/ownProfile';
import { isRefusal } from '@/core/api/request/errors';
import { randomId } from '@/core/api/request/randomId';
import { LOOK_LIMIT_MS } from '@/core/api/request/writeOnce';
import { createTokenTransfer, fetchTokenTransferContext } from '@/core/api/tokens';
import { inTime } from '@/core/commands/inTime';
import type { TokenTransferRequest } from '@/core/records/tokens';
import { getAuthIdentity } from '@/core/session/identity';

/** After so long without an answer, the same transfer again is taken to be meant as another. */
const REQUEST_ID_LIFE_MS = 5 * 60 * 1000;

type Transfer = Omit<TokenTransferRequest, 'clientRequestId'>;

interface OpenTransfer {
  clientRequestId: string;
  sentAt: number;
  /** Requests with this id that are under way, or that failed without a refusal: any of them may have been booked. */
  unanswered: number;
}

/** Outside the sheet, because whoever sees no success may close it and try again in a new one. */
const openTransfers = new Map<string, OpenTransfer>();

/** Sends a transfer. One that is sent again without having had an answer keeps its request id, and books once. */
export async function sendTransfer(request: Transfer) {
  const key = JSON.stringify([
    getAuthIdentity().identity,
    request.agentId,
    request.amount,
    request.contentId,
  ]);
  const transfer = open(key);
  const isRepeat = transfer.unanswered > 1;
  const close = () => {
    if (openTransfers.get(key) === transfer) openTransfers.delete(key);
  };
  try {
    const answer = await createTokenTransfer({ ...request, clientRequestId: transfer.clientRequestId });
    close();
    if (!isRepeat) return answer;
    // The server repeats its first answer, with the balance of that time.
    void reloadOwnProfile();
    return undefined;
  } catch (error) {
    if (isRefusal(error)) transfer.unanswered -= 1;
    if (transfer.unanswered === 0) close();
    throw error;
  }
}

/**
 * The same for a sheet that shows `balance`. If the answer is lost but the balance has fallen, the transfer is sent
 * again at once, which brings the answer: told of a failure, the user might type another amount and pay twice.
 */
export async function sendAndConfirmTransfer(request: Transfer, balance: number) {
  const { identity } = getAuthIdentity();
  try {
    return await sendTransfer(request);
  } catch (error) {
    if (isRefusal(error)) throw error;
    void reloadOwnProfile();
    const now = await inTime(fetchTokenTransferContext(request), LOOK_LIMIT_MS).catch(() => null);
    if (!now || now.balance >= balance || identity !== getAuthIdentity().identity) throw error;
    return sendTransfer(request);
  }
}

function open(key: string): OpenTransfer {
  const now = Date.now();
  for (const [other, { sentAt }] of openTransfers) {
    if (now - sentAt >= REQUEST_ID_LIFE_MS) openTransfers.delete(other);
  }
  const transfer = openTransfers.get(key) ?? {
    clientRequestId: randomId('token_transfer', ':'),
    sentAt: now,
    unanswered: 0,
  };
  transfer.sentAt = now;
  transfer.unanswered += 1;
  openTransfers.set(key, transfer);
  return transfer;
}
