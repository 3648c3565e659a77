/*
 * Turns the error code of the latest send into a hint with a text and, where the user can help, an
 * action. The code is the main state: a new send clears it, the answer sets it, and a rise of the
 * balance may drop it. The hint itself is worked out anew on each rendering, so activation or the
 * stored preference can hide it while the code stays.
 */
import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { ErrorCode } from '@/core/api/request/errors';
import { isRecord } from '@/core/format/untyped';
import type { Id } from '@/core/records/shared';
import { useActivationTaskResultStore } from '@/core/stores/newcomer/activationTaskResultStore';
import { useTranslation } from '@/i18n/i18n';
import { buildTokenTransferPath } from '@/navigation/paths';
import { APP_ROUTES } from '@/navigation/routes';
import { storage } from '@/platform/storage';
import type { ChatMessageHint } from '../shared/chatTimelineViewModel';

const PREFERENCES_KEY = 'mirethal.chat.message_hint_preferences.v1';

/**
 * A missing entry is parsed as JSON null, and nothing but an exact `true` suppresses the hint.
 * Malformed JSON rejects, which the effect below treats like a failed read.
 */
async function readSuppressesNotActivated(): Promise<boolean> {
  const preferences: unknown = JSON.parse((await storage.getItem(PREFERENCES_KEY)) ?? 'null');
  return isRecord(preferences) && preferences.suppressNotActivatedHint === true;
}

interface HintOptions {
  agentId: Id;
  isOwner: boolean;
  /** The agent's tokens. */
  balance: number;
}

/** Explains the error code of the latest send: the message is stored, but the agent can't answer it. */
export function useChatMessageHint({ agentId, isOwner, balance }: HintOptions) {
  const { t } = useTranslation('chat');
  const router = useRouter();
  const [code, setCode] = useState<string | undefined>();
  // Once tokens have arrived, from whomever, the hint would ask for them a second time.
  const [lastBalance, setLastBalance] = useState(balance);
  // Setting state while rendering makes React render again at once, before a stale hint is shown;
  // storing the new balance ends the repetition. From 1 to 100 the zero-balance code is cleared.
  // From 100 to 40 it stays, but 40 becomes the new mark, so a later 50 counts as a rise.
  if (balance !== lastBalance) {
    setLastBalance(balance);
    if (balance > lastBalance && code !== ErrorCode.CHAT_AGENT_NOT_ACTIVATED) setCode(undefined);
  }
  const [suppressesNotActivated, setSuppressesNotActivated] = useState(false);
  const isActivated = useActivationTaskResultStore(
    ({ taskResult }) => taskResult?.agentActivationStatus === 'active',
  );

  useEffect(() => {
    // A failed read leaves the flag false, so the hint is rather shown than lost.
    readSuppressesNotActivated().then(setSuppressesNotActivated, () => undefined);
  }, []);

  const topUp = {
    actionLabel: t('chat.hints.topUpWithArrow'),
    onActionClicked: () => router.navigate(buildTokenTransferPath({ source: 'chat_message_hint', agentId })),
  };

  const hintOf = (): ChatMessageHint | null => {
    switch (code) {
      case ErrorCode.CHAT_AGENT_NOT_ACTIVATED:
        // Hides the hint without clearing the code; it goes as soon as the activation result turns
        // active.
        if (isActivated || suppressesNotActivated) return null;
        return {
          msg: t('chat.hints.notActivated'),
          actionLabel: t('chat.hints.activateWithArrow'),
          onActionClicked: () => router.navigate(APP_ROUTES.activation),
          testID: 'chat-message-hint-not-activated',
        };
      case ErrorCode.CHAT_AGENT_ZERO_BALANCE:
        return { msg: t('chat.hints.zeroBalance'), ...topUp, testID: 'chat-message-hint-zero-balance' };
      case ErrorCode.AGENT_TERMINATED:
        // Spreading `false` adds no properties, so a user who doesn't own the agent gets the text
        // without the top-up action.
        return {
          msg: t('chat.hints.deepRest'),
          ...(isOwner && topUp),
          testID: 'chat-message-hint-deep-rest',
        };
      // Covers both no code and codes that this hook has no words for.
      default:
        return null;
    }
  };

  return {
    messageHint: hintOf(),
    handleSendStarted: () => setCode(undefined),
    // An undefined code, from a send without trouble, clears the hint as well.
    handleSendResolved: (errorCode: string | undefined) => setCode(errorCode),
  };
}
