import { trackContentInteraction } from '@/core/analytics/contentAnalytics';
import { reloadGiftCount } from '@/core/api/content';
import { isOwnProfileBehind, reloadOwnProfile } from '@/core/api/ownProfile';
import { isRefusal } from '@/core/api/request/errors';
import { randomId } from '@/core/api/request/randomId';
import { LOOK_LIMIT_MS, unconfirmed } from '@/core/api/request/writeOnce';
import { createTokenTransfer, fetchTokenTransferContext } from '@/core/api/tokens';
import { inTime } from '@/core/commands/inTime';
import type { TokenTransferRequest } from '@/core/records/tokens';
import { currentSessionEpoch, getAuthIdentity, sameUserCheck } from '@/core/session/identity';
import { useAgentWalletStatusStore } from '@/core/stores/agents/agentWalletStatusStore';
import i18n from '@/i18n/i18n';

/** So long after a failure, the same transfer again is taken to be meant as another. */
const REQUEST_ID_LIFE_MS = 5 * 60_000;
const READ_AGAIN_MS = 5000;

type TransferRequest = Omit<TokenTransferRequest, 'clientRequestId'>;

/** One transfer, however often it is pressed until the user is told that it has been booked. */
interface Transfer {
  readonly userId: string | null;
  readonly clientRequestId: string;
  /** Null once another has been pressed: the balance tells nothing about this one any more. */
  balanceBefore: number | null;
  presses: number;
  running: number;
  /** When a press last ended in doubt: the transfer may have been booked all the same. */
  failedAt: number | null;
  isBooked: boolean;
}

/** Outside the sheet, because whoever sees no success may close it, or even sign in anew, and try again. */
const openTransfers = new Map<string, Transfer>();

const isInDoubt = ({ failedAt }: Transfer) => failedAt !== null && Date.now() - failedAt < REQUEST_ID_LIFE_MS;

/**
 * Sends a transfer from a sheet that shows `balance`. When it is sent again without having had an answer, it keeps its
 * request id and is booked once. Gives nothing in place of an answer that is out of date.
 */
export async function sendTransfer(request: TransferRequest, balance: number) {
  const { agentId, amount, contentId, source } = request;
  const { identity: userId, sessionEpoch } = getAuthIdentity();
  const checkUser = sameUserCheck();
  const key = JSON.stringify([userId, agentId, amount, contentId]);
  for (const [other, transfer] of openTransfers) {
    if (transfer.running === 0 && !isInDoubt(transfer)) openTransfers.delete(other);
  }
  // Whoever changes the amount after a failure has to see first whether the former one was paid.
  const others = [...openTransfers.values()].filter((transfer) => transfer.userId === userId);
  if (!openTransfers.has(key) && others.some(isInDoubt)) {
    if ((await readBalance(request)) !== balance) throw inDoubt();
    checkUser();
  }

  const transfer = openTransfers.get(key) ?? {
    userId,
    clientRequestId: randomId('token_transfer', ':'),
    balanceBefore: balance,
    presses: 0,
    running: 0,
    failedAt: null,
    isBooked: false,
  };
  for (const other of openTransfers.values()) if (other !== transfer) other.balanceBefore = null;
  openTransfers.set(key, transfer);
  const press = ++transfer.presses;
  transfer.running += 1;
  try {
    const answer = await book(request, transfer);
    // Whoever has signed out meanwhile sees no success, and may send it again later.
    checkUser();
    // Another payment may have been answered first, and have left a newer balance or an older one.
    if (answer) void reloadOwnProfile();
    else showNewBalance(request, sessionEpoch);
    if (contentId && !transfer.isBooked) {
      trackContentInteraction(
        { contentId, agentId, surface: source ?? 'token_transfer' },
        'giftTokenTransfer',
      );
      void reloadGiftCount(contentId);
    }
    transfer.isBooked = true;
    // A later press may have been told of a failure, and be repeated.
    if (press === transfer.presses) openTransfers.delete(key);
    return answer;
  } catch (error) {
    if (!isRefusal(error) || transfer.running > 1) transfer.failedAt = Date.now();
    if (!isRefusal(error)) showNewBalance(request, sessionEpoch);
    throw error;
  } finally {
    transfer.running -= 1;
  }
}

/**
 * If the answer is lost but the balance has fallen by the amount, the same request goes out again, which brings the
 * answer: told of a failure, the user might pay twice.
 */
async function book(request: TransferRequest, transfer: Transfer) {
  const checkUser = sameUserCheck();
  const send = () => createTokenTransfer({ ...request, clientRequestId: transfer.clientRequestId });
  try {
    const answer = await send();
    if (transfer.presses === 1) return answer;
  } catch (error) {
    const balance = isRefusal(error) ? null : await readBalance(request);
    checkUser();
    if (transfer.isBooked) return undefined;
    const { balanceBefore, running } = transfer;
    const fall = balance === null || balanceBefore === null ? null : toMillionths(balanceBefore - balance);
    if (isRefusal(error) || (fall === 0 && running === 1)) throw error;
    if (fall !== toMillionths(request.amount)) throw inDoubt();
    await send().catch(() => {
      throw inDoubt();
    });
  }
  // The server repeats its first answer, with the balance of that time.
  return undefined;
}

/** Balances have six decimals, and their difference as a binary fraction is seldom exact. */
const toMillionths = (tokens: number) => Math.round(tokens * 1_000_000);

const readBalance = (request: TransferRequest) =>
  inTime(fetchTokenTransferContext(request), LOOK_LIMIT_MS).then(
    (context) => context.balance,
    () => null,
  );

const inDoubt = () => unconfirmed(i18n.t('wallet:tokenTransfer.errors.unconfirmed'));

/** Tries until there is a connection: all that shows the balance, the sheet too, still shows that from before. */
function showNewBalance(request: TransferRequest, epoch: number): void {
  if (epoch !== currentSessionEpoch()) return;
  void reloadOwnProfile().then(() => {
    if (isOwnProfileBehind()) return void setTimeout(showNewBalance, READ_AGAIN_MS, request, epoch);
    useAgentWalletStatusStore.getState().requestSilentRefresh(request.agentId);
    if (request.contentId) void reloadGiftCount(request.contentId);
  });
}
