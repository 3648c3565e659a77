/*
 * Runs the invite field: holds the text, sends codes and keeps the failure of one. A parked code
 * is put into the field and redeemed by itself once its store has hydrated, while a typed one
 * waits for submit; both go through the same command.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { redeemInviteCode } from '@/core/api/redeemInviteCode';
import { failureText } from '@/core/api/request/errors';
import { useCommand } from '@/core/commands/commands';
import { usePendingActivationInviteStore } from '@/core/stores/newcomer/pendingActivationInviteStore';
import { useTranslation } from '@/i18n/i18n';
import { isRefusedCode } from './activationRules';

export interface InviteCodeFormOptions {
  inviteGranted: boolean;
  onInviteError?: (message: string) => void;
}

/** A typed code, or the one that an invitation has parked, on its way to the server. */
export function useInviteCodeForm({ inviteGranted, onInviteError }: InviteCodeFormOptions) {
  const { t } = useTranslation('activation');
  const { inviteCode, hasHydrated, hydrate, clearInviteCode } = usePendingActivationInviteStore();
  const parkedCode = hasHydrated && !inviteGranted ? inviteCode : null;
  const [text, setText] = useState('');
  const [failure, setFailure] = useState<{ code: string; message: string } | null>(null);

  // Once for each code, or the field could never be emptied.
  const [offeredCode, setOfferedCode] = useState<string | null>(null);
  // State set during render makes React render again at once, before the effects run. The parked
  // code replaces an empty field or the previously offered code, not something the user typed.
  if (parkedCode && parkedCode !== offeredCode) {
    setOfferedCode(parkedCode);
    if (!text.trim() || text === offeredCode) setText(parkedCode);
  }

  // For a refused code the field shows the fixed wording while the callback gets the failure's own
  // text; other failures give both the same text.
  const fail = (code: string, error: unknown) => {
    const isRefused = isRefusedCode(error);
    const fallback = isRefused ? t('errors.invalidInviteCode') : t('errors.loadFailed');
    const reason = failureText(error, fallback);
    setFailure({ code, message: isRefused ? fallback : reason });
    onInviteError?.(reason);
  };

  const redeem = useCommand(
    (code: string) => {
      setFailure(null);
      return redeemInviteCode(code).then(
        () => setText(''),
        (error: unknown) => fail(code, error),
      );
    },
    { key: (code) => code },
  );

  useEffect(() => void hydrate(), [hydrate]);

  // Clears before hydration too, when a parked code can't be seen yet.
  useEffect(() => {
    if (inviteGranted && (inviteCode || !hasHydrated)) void clearInviteCode();
  }, [inviteGranted, inviteCode, hasHydrated, clearInviteCode]);

  // As an effect event it stays out of the dependencies, so a new render doesn't send the same
  // code again.
  const redeemParked = useEffectEvent((code: string) => void redeem(code));
  useEffect(() => {
    if (parkedCode) redeemParked(parkedCode);
  }, [parkedCode]);

  const code = text.trim();
  return {
    text,
    // The user may have typed on while the answer was under way.
    error: failure?.code === code ? failure.message : null,
    type: (typed: string) => {
      setText(typed);
      setFailure(null);
    },
    submit: () => {
      if (code) void redeem(code);
    },
  };
}
