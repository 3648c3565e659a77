import { useEffect, useEffectEvent, useReducer, useRef, useState } from 'react';
import { createUserPost, findOwnPost, updateUserPostVisibility } from '@/core/api/posts';
import { failureText } from '@/core/api/request/errors';
import { unconfirmed, writeOnce } from '@/core/api/request/writeOnce';
import { DOUBLE_PRESS_MS, once, useCommand } from '@/core/commands/commands';
import { wait } from '@/core/commands/wait';
import { cutText } from '@/core/format/text';
import { currentSessionEpoch, getAuthIdentity, sameUserCheck } from '@/core/session/identity';
import { createKeptValues } from '@/core/session/keptState';
import {
  clearPostDraft,
  findDraftFile,
  loadPostDraft,
  savePostDraft,
  takePostDraft,
  type PostDraft,
  type PostMention,
  type PostVisibility,
} from '@/core/stores/postDraftStore';
import i18n, { useTranslation } from '@/i18n/i18n';
import { useBackButton } from '@/navigation/useBackButton';
import { useFollowThrough, useOnLateWrite } from '@/navigation/useFollowThrough';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { appState } from '@/platform/app/appState';
import { showAlert } from '@/platform/screens/alert';
import { lastWordCorrected } from '@/platform/text/autocorrection';
import { keyboard } from '@/platform/text/keyboard';
import {
  addMedia,
  applyMentions,
  canPublish,
  emptyDraft,
  isUntouched,
  isWorthKeeping,
  MAX_POST_IMAGES,
  MAX_POST_TEXT,
  resolveEffectiveMentions,
  restoreDraft,
} from './postDraft';
import { pickPostImages, uploadAllPostMedia } from './postMedia';

/**
 * What makes two drafts the same post. The photos count as they were picked: each try uploads them under new addresses.
 * The visibility doesn't: who changes it after a lost answer still means the same post.
 */
const keyOf = ({ text, media }: PostDraft) => ['post', text.trim(), media.map(({ id }) => id)] as const;

const isSamePost = (one: PostDraft, other: PostDraft) =>
  JSON.stringify(keyOf(one)) === JSON.stringify(keyOf(other));

/** As chosen last for each post: a composer opened anew may send the same while its first request is under way. */
const visibilities = createKeptValues<PostVisibility>();

/** Saved drafts that may have failed before. Any other is a new post, even if its words were once sent and lost. */
const failedDrafts = new WeakSet<PostDraft>();

function publishDraft(draft: PostDraft, isRetry: boolean): Promise<void> {
  const checkUser = sameUserCheck();
  const key = keyOf(draft);
  const visibility = visibilities.keptFor(JSON.stringify(key));
  visibility.set(draft.visibility);
  const chosenVisibility = () => visibility.get() ?? draft.visibility;

  return once(JSON.stringify([currentSessionEpoch(), ...key]), async () => {
    const media = await uploadAllPostMedia(draft.media);
    // Uploads take long, and the post would appear under the name of whoever has signed in meanwhile.
    checkUser();
    const post = {
      text: draft.text.trim(),
      visibility: chosenVisibility(),
      media,
      mentions: resolveEffectiveMentions(draft).map(({ entityType, id }) => ({ entityType, id })),
    };
    await writeOnce({
      key,
      isRetry,
      async send() {
        const answer = await createUserPost(post);
        // In doubt until `adapt` has changed it, so that a failure to do so brings no second post.
        if (chosenVisibility() !== post.visibility)
          throw unconfirmed(i18n.t('post:detail.postActions.changeFailed'));
        return answer;
      },
      find: (since) => findOwnPost(post, since),
      async adapt({ id }) {
        let sent: PostVisibility;
        // It may be changed again during the request.
        do {
          sent = chosenVisibility();
          await updateUserPostVisibility(id, sent);
        } while (sent !== chosenVisibility());
      },
    });
  });
}

export function usePostComposer(showToast: (message: string) => void) {
  const { t } = useTranslation('post');
  const { followThrough } = useFollowThrough();
  const { t: common } = useTranslation('common');
  const leaveScreen = useLeaveScreen();
  const [draft, setDraft] = useState<PostDraft>(() => ({
    ...emptyDraft(),
    author: getAuthIdentity().identity,
  }));
  const latest = useRef(draft);
  const cursor = useRef(0);
  /** What the phone keeps of this draft. */
  const stored = useRef<PostDraft | null>(null);
  /** The draft has been published or discarded. */
  const isDone = useRef(false);
  const publishing = useRef<Promise<unknown>>(Promise.resolve());
  /** Whether the draft may have failed before, here or in an earlier composer. What is written afresh has not. */
  const mayHaveFailed = useRef(false);

  function edit(change: (former: PostDraft) => PostDraft) {
    latest.current = change(latest.current);
    if (!canPublish(latest.current)) mayHaveFailed.current = false;
    setDraft(latest.current);
  }

  const takeOver = useEffectEvent((kept: PostDraft | null) => {
    // The page may be sliding away, its own draft saved for the next composer.
    if (!kept || kept === stored.current || isDone.current) return;
    const isWritten = stored.current !== null || addPhotos.running.size > 0 || !isUntouched(draft);
    // The same may have been written again while its first request was under way.
    if (isWritten && !isSamePost(kept, draft)) return;
    forget();
    takePostDraft(kept);
    stored.current = kept;
    if (failedDrafts.has(kept)) mayHaveFailed.current = true;
    if (!isWritten) edit(({ author }) => ({ ...restoreDraft(kept, findDraftFile), author }));
  });
  const saveForNow = useEffectEvent(() => {
    if (isDone.current) return;
    // This composer goes on with the draft, so no other may get what is stored of it now.
    const copy = { ...draft };
    takePostDraft(copy);
    keep(copy);
  });
  const saveUnlessDone = useEffectEvent(async () => {
    // The app may be killed during the uploads.
    saveForNow();
    await publishing.current;
    if (!isDone.current) keep(draft);
  });
  // A post that fails late comes back to a composer that is still empty.
  const [lateWrites, countLateWrite] = useReducer((count: number) => count + 1, 0);
  useOnLateWrite(countLateWrite);
  useEffect(() => {
    let isOpen = true;
    void loadPostDraft(latest.current.author).then((kept) => isOpen && takeOver(kept));
    return () => {
      isOpen = false;
    };
  }, [lateWrites]);
  // A tapped notification, a link or the session's end closes the composer unasked.
  useEffect(() => () => void saveUnlessDone(), []);
  // Android may end the app there, also behind the photo picker. On an iPhone its user may, in the app switcher, before
  // it is in the background.
  useEffect(() => appState.subscribe((phase) => phase !== 'active' && saveForNow()), []);

  const addPhotos = useCommand(() =>
    pickPostImages(MAX_POST_IMAGES - draft.media.length).then(
      (picked) => edit((former) => addMedia(former, picked)),
      () => showToast(t('composer.errors.pickFailed')),
    ),
  );

  // The next photo slides under the finger, and the second of two quick taps would remove it, too.
  const removeMedia = useCommand(async (id: string) => {
    edit((former) => ({ ...former, media: former.media.filter((item) => item.id !== id) }));
    await wait(DOUBLE_PRESS_MS);
  });

  function save(version: PostDraft) {
    const former = stored.current;
    stored.current = version;
    if (mayHaveFailed.current) failedDrafts.add(version);
    return savePostDraft(version, former);
  }

  function keep(version: PostDraft) {
    if (isWorthKeeping(version)) void save(version);
    else forget();
  }

  function forget() {
    if (stored.current) void clearPostDraft(stored.current);
  }

  function leaveWithoutDraft() {
    isDone.current = true;
    forget();
    leaveScreen();
  }

  const publish = useCommand(async () => {
    if (!canPublish(draft)) return;
    const found = restoreDraft(draft, findDraftFile);
    if (found.media.length < draft.media.length) {
      edit(() => found);
      return showToast(t('composer.errors.photosGone'));
    }
    keyboard.dismiss();
    const epoch = currentSessionEpoch();
    const fallback = t('composer.publishFailed');
    const published = followThrough(
      lastWordCorrected().then(() => publishDraft(latest.current, mayHaveFailed.current)),
      fallback,
    );
    publishing.current = published.then(
      () => void (isDone.current = true),
      () => undefined,
    );
    try {
      await published;
    } catch (error) {
      mayHaveFailed.current = true;
      return showToast(failureText(error, fallback));
    }
    forget();
    // By now the next user may be here.
    if (epoch === currentSessionEpoch()) leaveScreen();
  });
  const isPublishing = publish.running.size > 0;

  async function saveAndLeave() {
    if (await save(draft)) leaveScreen();
    else showToast(common('media.saveFailed'));
  }

  function cancel() {
    if (isPublishing) return;
    if (!isWorthKeeping(draft)) return leaveWithoutDraft();
    showAlert(t('composer.draft.title'), t('composer.draft.message'), [
      { text: t('composer.draft.discard'), style: 'destructive', onPress: leaveWithoutDraft },
      { text: t('composer.draft.save'), onPress: () => void saveAndLeave() },
      { text: common('buttons.cancel'), style: 'cancel' },
    ]);
  }

  useBackButton(cancel);

  return {
    draft,
    isPublishing,
    type: (text: string) => edit((former) => ({ ...former, text: cutText(text, MAX_POST_TEXT) })),
    moveCursor(position: number) {
      cursor.current = position;
    },
    addPhotos: () => void addPhotos(),
    isAddingPhotos: addPhotos.running.size > 0,
    removeMedia: (id: string) => void removeMedia(id),
    setVisibility: (visibility: PostVisibility) => edit((former) => ({ ...former, visibility })),
    setMentions(chosen: readonly PostMention[]) {
      const applied = applyMentions(draft, cursor.current, chosen);
      edit(() => applied.draft);
      if (applied.isTextFull) showToast(t('composer.errors.mentionTextFull'));
    },
    publish: () => void publish(),
    cancel,
  };
}
