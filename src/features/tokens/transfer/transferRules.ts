import { canReceiveTokenTransfer, tokenTransferUnavailableCopyKey } from '@/core/format/tokenTransfer';
import { numberOrNull } from '@/core/format/untyped';
import type { TokenTransferAgent, TokenTransferContext } from '@/core/records/tokens';

/** Names the message under the amount field. */
export type AmountProblem = 'amountRequired' | 'invalidAmount' | 'minimumAmount' | 'insufficientBalance';

export type CheckedAmount =
  { amount: number; problem: null } | { amount: null; problem: AmountProblem | null };

/** An empty field is a problem only once the user tries to send it: that is what `showRequired` says. */
export function checkTransferAmount(
  text: string,
  { balance, minAmount = 0 }: Pick<TokenTransferContext, 'balance' | 'minAmount'>,
  showRequired = false,
): CheckedAmount {
  const digits = text.trim();
  if (!digits) return { amount: null, problem: showRequired ? 'amountRequired' : null };
  const amount = Number(digits);
  if (!/^[0-9]+$/.test(digits) || !Number.isSafeInteger(amount) || amount === 0) {
    return { amount: null, problem: 'invalidAmount' };
  }
  if (amount < minAmount) return { amount: null, problem: 'minimumAmount' };
  if (amount > balance) return { amount: null, problem: 'insufficientBalance' };
  return { amount, problem: null };
}

const canReceive = ({ availability, isOwner, walletStatus }: TokenTransferAgent): boolean =>
  canReceiveTokenTransfer({
    availability,
    isOwner,
    canReviveWithTopup: walletStatus?.canReviveWithTopup === true,
  });

/** The text key of why the agent takes no tokens; null when it does. */
export const unavailableKeyOf = (agent: TokenTransferAgent) =>
  canReceive(agent) ? null : tokenTransferUnavailableCopyKey(agent.availability?.state);

/** The tokens would wake the user's own agent. */
export const isReviveMode = (agent: TokenTransferAgent): boolean =>
  agent.availability?.state === 'deep_rest' && canReceive(agent);

export const quickAmountsOf = ({ quickAmountItems }: TokenTransferContext) =>
  quickAmountItems?.filter(({ amount }) => amount > 0) ?? [];

/** What the answer to a transfer tells; the transfer is booked even when it tells nothing. */
export interface TransferOutcome {
  balance: number | null;
  agent: TokenTransferAgent | null;
}

export const outcomeOf = (
  answer: { balance?: number; agent?: TokenTransferAgent } | undefined,
): TransferOutcome => ({
  balance: numberOrNull(answer?.balance),
  agent: answer?.agent?.agentRef ? answer.agent : null,
});

export const afterTransfer = (
  context: TokenTransferContext,
  { balance, agent }: TransferOutcome,
): TokenTransferContext => ({
  ...context,
  balance: balance ?? context.balance,
  agents: context.agents.map((held) => (held.agentRef.id === agent?.agentRef.id ? agent : held)),
});
