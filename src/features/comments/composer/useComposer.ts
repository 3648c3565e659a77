import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { TextInputInstance } from 'react-native';
import type { CommentTarget } from '@/core/api/commentPage';
import { useCommand } from '@/core/commands/commands';
import type { MentionRef, MentionSuggestion } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { currentSessionEpoch, useAuthIdentity } from '@/core/session/identity';
import { createKeptValues } from '@/core/session/keptState';
import { useUnfinishedText } from '@/core/session/useUnfinishedText';
import { loadUnsentTexts, saveUnsentTexts } from '@/core/stores/unsentTextsStore';
import { useTranslation } from '@/i18n/i18n';
import { useFocusedRoute } from '@/navigation/routeParams';
import { useRequireLogin } from '@/navigation/signIn/gates';
import { useFollowThrough, useOnLateWrite } from '@/navigation/useFollowThrough';
import { lastWordCorrected } from '@/platform/text/autocorrection';
import { setCaret } from '@/platform/text/caret';
import { keyboard } from '@/platform/text/keyboard';
import type { CommentReplyTarget, ComposerFocusRequest } from '../shared/commentTypes';
import {
  afterSending,
  EMPTY_DRAFT,
  findMentionQuery,
  mentionsOf,
  pickSuggestion,
  startMention,
  startReply,
  typeText,
  type Draft,
} from './draft';
import { useMentionSuggestions } from './useMentionSuggestions';

export interface ComposerOptions {
  replyTarget?: CommentReplyTarget | null;
  targetType: CommentTarget['kind'];
  targetId: Id;
  /** Posts the comment. After false or a failure the composer keeps what was written; sent again, it is a retry. */
  onSend: (
    body: string,
    parentCommentId: Id | undefined,
    mentions: MentionRef[],
    isRetry: boolean,
  ) => unknown;
  focusRequest?: ComposerFocusRequest | null;
  onCancelReply?: () => void;
  /** Words that failed earlier are back; the host answers this comment again, or none. */
  onRestoreReply?: (target: CommentReplyTarget | null) => void;
  /** A guest has pressed Send; sign-in opens next. */
  onBeforeRequireLogin?: () => void;
  /** Where sign-in leads back to; without it, to the current page. */
  loginRedirectTo?: string;
  /** False while its sheet slides away. */
  isShown?: boolean;
}

interface UnsentComment {
  draft: Draft;
  replyTarget: CommentReplyTarget | null;
}

/**
 * Failed and unfinished comments that stand in no composer, by target. The one on the focused screen takes them back as
 * soon as its field is free. They are stored, too, as the system may end the app before that.
 */
const unsent = createKeptValues<readonly UnsentComment[]>();

const without = (comments: readonly UnsentComment[] = [], { draft, replyTarget }: UnsentComment) =>
  comments.filter(
    (other) =>
      other.draft.text.trim() !== draft.text.trim() ||
      other.replyTarget?.commentId !== replyTarget?.commentId,
  );

/** A stored comment. The number of its session means another one now. */
const fromStorage = (stored: unknown): UnsentComment => {
  const comment = stored as UnsentComment;
  return { ...comment, draft: { ...comment.draft, failedIn: null } };
};

export function useComposer(options: ComposerOptions) {
  const { replyTarget = null, focusRequest, onSend, onCancelReply, onRestoreReply } = options;
  const { onBeforeRequireLogin, loginRedirectTo, isShown = true } = options;
  const { initialized, isAuthenticated, identity, sessionEpoch } = useAuthIdentity();
  const { t } = useTranslation('comments');
  const { followThrough, isLeft } = useFollowThrough(isShown);
  const isFocused = useIsFocused();
  const { requireLogin } = useRequireLogin();
  const { href } = useFocusedRoute();
  const target = `${options.targetType}:${options.targetId}`;
  const kept = unsent.keptFor(target, sessionEpoch);
  const storageKey = `${identity}:unsentComments:${target}`;
  const inputRef = useRef<TextInputInstance>(null);
  const [draft, setDraft] = useState(EMPTY_DRAFT);
  // The input may report twice before the next rendering.
  const latestDraft = useRef(draft);
  /** What is being sent, until a reply takes its place in the field or the user empties that. */
  const underWay = useRef<Draft>(null);
  const token = findMentionQuery(draft)?.token ?? null;
  const suggestions = useMentionSuggestions(token, { kind: options.targetType, id: options.targetId });

  const edit = (change: (former: Draft) => Draft) => {
    latestDraft.current = change(latestDraft.current);
    if (!latestDraft.current.text.trim()) underWay.current = null;
    setDraft(latestDraft.current);
  };

  /** An edit of the composer's own: the input learns of the caret once it shows the new text. */
  const write = (change: (former: Draft) => Draft) => {
    const former = latestDraft.current;
    edit(change);
    const { text, caret } = latestDraft.current;
    requestAnimationFrame(() => {
      inputRef.current?.focus();
      if (text !== former.text && text === latestDraft.current.text) setCaret(inputRef.current, caret);
    });
  };

  const restoredTarget = useRef<CommentReplyTarget>(null);
  const writeOnRequest = useEffectEvent(write);
  useEffect(() => {
    // Restored words stay as they were sent: changed, they would no longer be recognised if they arrived after all.
    if (!replyTarget || replyTarget === restoredTarget.current) return;
    const sent = underWay.current;
    underWay.current = null;
    writeOnRequest((former) => startReply(sent ? afterSending(former, sent.text) : former, replyTarget));
  }, [replyTarget]);

  const { nonce = 0, mode } = focusRequest ?? {};
  useEffect(() => {
    if (nonce > 0) writeOnRequest((former) => (mode === 'mention' ? startMention(former) : former));
  }, [nonce, mode]);

  const setUnsent = (comments: readonly UnsentComment[]) => {
    kept.set(comments);
    // Nothing of a user who has signed out meanwhile.
    saveUnsentTexts(storageKey, kept.get() ?? []);
  };
  const takeUnsent = () => {
    if (!isShown || !isFocused || underWay.current) return;
    const { text, replyPrefix } = latestDraft.current;
    // It may hold the very words, if they were sent from two composers.
    const isFreeFor = (comment: UnsentComment) =>
      !text.trim() ||
      ((text.trim() === replyPrefix || text === comment.draft.text) &&
        comment.replyTarget?.commentId === replyTarget?.commentId);
    const left = kept.get()?.find(isFreeFor);
    if (!left) return;
    setUnsent(without(kept.get(), left));
    edit(() => left.draft);
    restoredTarget.current = left.replyTarget;
    onRestoreReply?.(left.replyTarget);
  };
  const takeUnsentNow = useEffectEvent(takeUnsent);
  useOnLateWrite(takeUnsent);

  // Before `useUnfinishedText`, whose words join these.
  const takeStored = useEffectEvent((stored: readonly unknown[]) => {
    // Those of this run of the app are in memory.
    if (stored.length === 0 || kept.get()) return;
    setUnsent(stored.map(fromStorage));
    takeUnsent();
  });
  useEffect(() => {
    let isClosed = false;
    void loadUnsentTexts(storageKey).then((stored) => {
      if (!isClosed) takeStored(stored);
    });
    return () => {
      isClosed = true;
    };
  }, [storageKey]);

  const keep = (comment: UnsentComment) => setUnsent([...without(kept.get(), comment), comment]);
  /** Takes failed words out of the field, so that no two composers offer them. They wait for the user who sent them. */
  const putAway = () => {
    if (latestDraft.current.failedIn !== currentSessionEpoch() || underWay.current) return;
    keep({ draft: latestDraft.current, replyTarget });
    edit(() => EMPTY_DRAFT);
    onCancelReply?.();
  };
  const putAwayNow = useEffectEvent(putAway);
  useEffect(() => () => putAwayNow(), []);
  useUnfinishedText(
    `comment:${target}`,
    () => {
      const sent = underWay.current;
      const left = sent ? afterSending(latestDraft.current, sent.text) : latestDraft.current;
      return ['', left.replyPrefix].includes(left.text.trim()) ? null : { draft: left, replyTarget };
    },
    (left) => {
      keep(fromStorage(left));
      takeUnsent();
    },
  );

  const send = useCommand(async () => {
    await lastWordCorrected();
    const sent = latestDraft.current;
    const body = sent.text.trim();
    if (!body || !initialized) return;
    if (!isAuthenticated) {
      onBeforeRequireLogin?.();
      // A sheet that has just closed is no place to return to.
      const page = loginRedirectTo ?? href;
      requestAnimationFrame(() => requireLogin({ redirectTo: page, returnTo: page }));
      return;
    }
    underWay.current = sent;
    const post = async () =>
      onSend(body, replyTarget?.commentId, mentionsOf(sent), sent.failedIn === sessionEpoch);
    const posted = post()
      .catch(() => false)
      .then((outcome) => {
        // The same words may have failed in another composer.
        setUnsent(without(kept.get(), { draft: sent, replyTarget }));
        if (outcome !== false) return;
        if (underWay.current === sent) {
          underWay.current = null;
          // With what the user has made of it meanwhile.
          edit((latest) => ({ ...latest, failedIn: sessionEpoch }));
          if (isLeft()) putAway();
        } else keep({ draft: { ...sent, failedIn: sessionEpoch }, replyTarget });
        throw new Error('The comment was not posted.');
      });
    try {
      await followThrough(posted, t('errors.sendFailed'));
    } catch {
      return;
    }
    if (underWay.current !== sent) return;
    underWay.current = null;
    edit((latest) => afterSending(latest, sent.text));
    // Words that were written meanwhile still answer the same comment.
    if (latestDraft.current.text) return;
    onCancelReply?.();
    // iOS corrects the last word of a field that loses the focus, so it must show that it is empty.
    requestAnimationFrame(() => {
      // By now the keyboard may be up on another screen.
      if (isLeft()) return;
      inputRef.current?.blur();
      keyboard.dismiss();
    });
  });
  const isSending = send.running.size > 0;
  useEffect(() => {
    if (isFocused && !isSending) takeUnsentNow();
  }, [isFocused, isSending]);

  return {
    inputRef,
    text: draft.text,
    suggestions,
    canSend: draft.text.trim() !== '' && !isSending,
    send: () => void send(),
    focus: () => inputRef.current?.focus(),
    type: (text: string) => edit((former) => typeText(former, text)),
    moveCaret: (caret: number) => edit((former) => ({ ...former, caret })),
    async pick(actor: MentionSuggestion) {
      await lastWordCorrected();
      write((former) => pickSuggestion(former, actor));
    },
    leave() {
      if (latestDraft.current.text.trim()) return;
      if (replyTarget) onCancelReply?.();
      takeUnsent();
    },
  };
}
