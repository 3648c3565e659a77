import { isRefusal } from '@/core/api/request/errors';
import { randomId } from '@/core/api/request/randomId';
import { createTokenTransfer } from '@/core/api/tokens';
import type { TokenTransferRequest } from '@/core/records/tokens';
import { getAuthIdentity } from '@/core/session/identity';

/** After so long without an answer, the same transfer again is taken to be meant as another. */
const REQUEST_ID_LIFE_MS = 5 * 60 * 1000;

interface OpenTransfer {
  clientRequestId: string;
  sentAt: number;
  /** Requests with this id that are under way, or that failed without a refusal: any of them may have been booked. */
  unanswered: number;
}

/** Outside the sheet, because whoever sees no success may close it and try again in a new one. */
const openTransfers = new Map<string, OpenTransfer>();

/** Sends a transfer. One that is sent again without having had an answer keeps its request id, and books once. */
export async function sendTransfer(request: Omit<TokenTransferRequest, 'clientRequestId'>) {
  const key = JSON.stringify([
    getAuthIdentity().identity,
    request.agentId,
    request.amount,
    request.contentId,
  ]);
  const transfer = open(key);
  const close = () => {
    if (openTransfers.get(key) === transfer) openTransfers.delete(key);
  };
  try {
    const answer = await createTokenTransfer({ ...request, clientRequestId: transfer.clientRequestId });
    close();
    return answer;
  } catch (error) {
    if (isRefusal(error)) transfer.unanswered -= 1;
    if (transfer.unanswered === 0) close();
    throw error;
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
