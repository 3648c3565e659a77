import { useState } from 'react';
import { getData, succeeded } from '@/core/api/loadState';
import { ErrorCode, failureText, isApiException, isRefusal } from '@/core/api/request/errors';
import { fetchTokenTransferContext } from '@/core/api/tokens';
import { useCommand } from '@/core/commands/commands';
import { plainNumber } from '@/core/format/numbers';
import { useLoad } from '@/core/lists/useLoad';
import type { Id } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { useFollowThrough } from '@/navigation/useFollowThrough';
import { useToast } from '@/ui/useToast';
import { useOnWalletChange } from '../useOnWalletChange';
import { sendTransfer } from './sendTransfer';
import {
  afterTransfer,
  checkTransferAmount,
  outcomeOf,
  unavailableKeyOf,
  type AmountProblem,
  type TransferOutcome,
} from './transferRules';

export interface TransferTarget {
  /** Without it the server chooses who receives. */
  agentId?: Id;
  source?: string;
  /** The post that the gift is for. */
  contentId?: Id;
}

export function useTokenTransferViewModel({ agentId, source, contentId }: TransferTarget) {
  const { t } = useTranslation('wallet');
  const { followThrough } = useFollowThrough();
  const { toast, showToast } = useToast();
  const [amount, setAmountText] = useState('');
  const [amountError, setAmountError] = useState<string | null>(null);
  const { result, retry, refresh, reload, update } = useLoad({
    key: JSON.stringify([agentId, source]),
    load: () => fetchTokenTransferContext({ agentId, source }),
    onFailure: (_error, mode) => {
      if (mode === 'refresh') showToast(t('tokenTransfer.errors.refreshFailed'));
    },
  });

  const context = getData(result);
  const limits = { balance: context?.balance ?? 0, minAmount: context?.minAmount ?? 0 };
  const agent = context?.agents[0];
  const unavailableKey = agent ? unavailableKeyOf(agent) : null;
  const unavailableReason = unavailableKey && t(unavailableKey);

  const showProblem = (problem: AmountProblem | null) =>
    setAmountError(problem && t(`tokenTransfer.errors.${problem}`, { amount: limits.minAmount }));

  const showSuccess = (outcome: TransferOutcome) => {
    update((held) => afterTransfer(held, outcome));
    if (outcome.balance === null || !outcome.agent) void reload();
    setAmountText('');
    setAmountError(null);
    showToast(t('tokenTransfer.toasts.transferSuccess'));
  };

  const showFailure = (error: unknown) => {
    switch (isApiException(error) ? error.errorCode : null) {
      case ErrorCode.INSUFFICIENT_BALANCE:
        showProblem('insufficientBalance');
        break;
      case ErrorCode.TOKEN_TRANSFER_MIN_AMOUNT:
        showProblem('minimumAmount');
        break;
      case ErrorCode.AGENT_TERMINATED:
        showToast(t('tokenTransfer.errors.deepRest'));
        break;
      default:
        showToast(failureText(error, t('tokenTransfer.errors.submitFailed')));
        // It may have been booked all the same.
        if (!isRefusal(error)) void reload();
        return;
    }
    // These refusals say that the sheet shows something out of date.
    void refresh();
  };

  const submit = useCommand(async () => {
    if (!agent) return showToast(t('tokenTransfer.errors.noAgent'));
    if (unavailableReason) return showToast(unavailableReason);
    const checked = checkTransferAmount(amount, limits, true);
    showProblem(checked.problem);
    if (checked.amount === null) return;
    const transfer = { agentId: agent.agentRef.id, amount: checked.amount, source, contentId };
    await followThrough(
      sendTransfer(transfer, limits.balance),
      t('tokenTransfer.errors.submitFailed'),
      // Whoever has closed the sheet and hears nothing may send it again.
      t('tokenTransfer.toasts.transferSuccess'),
    ).then((answer) => showSuccess(outcomeOf(answer)), showFailure);
  });
  const submitting = submit.running.size > 0;

  // A transfer from a sheet that was closed meanwhile may end while this one shows the balance before it.
  useOnWalletChange(() => {
    if (!submitting) void reload();
  });

  const isAmountValid = checkTransferAmount(amount, limits).amount !== null;
  return {
    result,
    amount,
    amountError,
    submitting,
    toast,
    canSubmit: agent !== undefined && !unavailableReason && !submitting && isAmountValid,
    unavailableReason,
    refreshing: succeeded(result) && result.refreshing === true,
    setAmount(typed: string) {
      const text = plainNumber(typed);
      setAmountText(text);
      showProblem(checkTransferAmount(text, limits).problem);
    },
    submit,
    refresh,
    retry,
  };
}
