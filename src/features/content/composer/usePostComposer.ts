import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { createUserPost, findOwnPost } from '@/core/api/posts';
import { failureText, isApiException } from '@/core/api/request/errors';
import { writeOnce } from '@/core/api/request/writeOnce';
import { useCommand } from '@/core/commands/commands';
import { cutText } from '@/core/format/text';
import { currentSessionEpoch, sameUserCheck } from '@/core/session/identity';
import {
  clearPostDraft,
  loadPostDraft,
  savePostDraft,
  type PostDraft,
  type PostMention,
  type PostVisibility,
} from '@/core/stores/postDraftStore';
import { useTranslation } from '@/i18n/i18n';
import { useFollowThrough } from '@/navigation/useFollowThrough';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { showAlert } from '@/platform/screens/alert';
import { backButton } from '@/platform/screens/backButton';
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
import { fileExists, pickPostImages, uploadPostMedia } from './postMedia';

async function publishDraft(draft: PostDraft): Promise<void> {
  const checkUser = sameUserCheck();
  const media = await Promise.all(draft.media.map((item) => uploadPostMedia(item)));
  // Uploads take long, and the post would appear under the name of whoever has signed in meanwhile.
  checkUser();
  const post = {
    text: draft.text.trim(),
    visibility: draft.visibility,
    media,
    mentions: resolveEffectiveMentions(draft).map(({ entityType, id }) => ({ entityType, id })),
  };
  await writeOnce({
    // By the photos as they were picked: each try uploads them under new addresses.
    key: ['post', post.text, post.visibility, draft.media.map(({ id }) => id)],
    send: () => createUserPost(post),
    find: (since) => findOwnPost(post, since),
  });
}

export function usePostComposer(showToast: (message: string) => void) {
  const { t } = useTranslation('post');
  const { followThrough, isLeft } = useFollowThrough();
  const { t: common } = useTranslation('common');
  const leaveScreen = useLeaveScreen();
  const [draft, setDraft] = useState(emptyDraft);
  const cursor = useRef(0);
  const hasShownStoredDraft = useRef(false);

  const takeOver = useEffectEvent((stored: PostDraft | null) => {
    if (!stored || !isUntouched(draft)) return;
    hasShownStoredDraft.current = true;
    setDraft(restoreDraft(stored, fileExists));
  });
  useEffect(() => {
    void loadPostDraft().then((stored) => takeOver(stored));
  }, []);

  const addPhotos = useCommand(() =>
    pickPostImages(MAX_POST_IMAGES - draft.media.length).then(
      (picked) => setDraft((latest) => addMedia(latest, picked)),
      () => showToast(t('composer.errors.pickFailed')),
    ),
  );

  function leaveWithoutDraft() {
    void clearPostDraft();
    leaveScreen();
  }

  const publish = useCommand(async () => {
    if (!canPublish(draft)) return;
    keyboard.dismiss();
    const epoch = currentSessionEpoch();
    const fallback = t('composer.publishFailed');
    // The phone keeps one draft, which may be the next user's by the time of the answer.
    const isAuthorHere = () => epoch === currentSessionEpoch();
    try {
      await followThrough(publishDraft(draft), fallback);
    } catch (error) {
      // A link may have closed the composer meanwhile; the next one opens with the post.
      if (isLeft() && isAuthorHere()) void savePostDraft(draft);
      return showToast(isApiException(error) ? failureText(error, fallback) : fallback);
    }
    if (isAuthorHere()) leaveWithoutDraft();
  });
  const isPublishing = publish.running.size > 0;

  async function saveAndLeave() {
    if (await savePostDraft(draft)) leaveScreen();
    else showToast(common('media.saveFailed'));
  }

  function cancel() {
    if (isPublishing) return;
    if (isWorthKeeping(draft)) {
      showAlert(t('composer.draft.title'), t('composer.draft.message'), [
        { text: t('composer.draft.discard'), style: 'destructive', onPress: leaveWithoutDraft },
        { text: t('composer.draft.save'), onPress: () => void saveAndLeave() },
        { text: common('buttons.cancel'), style: 'cancel' },
      ]);
    } else if (hasShownStoredDraft.current) leaveWithoutDraft();
    else leaveScreen();
  }

  const isFocused = useIsFocused();
  const onBack = useEffectEvent(cancel);
  useEffect(() => {
    if (!isFocused) return undefined;
    return backButton.subscribe(() => {
      onBack();
      return true;
    });
  }, [isFocused]);

  return {
    draft,
    isPublishing,
    type: (text: string) => setDraft((latest) => ({ ...latest, text: cutText(text, MAX_POST_TEXT) })),
    moveCursor(position: number) {
      cursor.current = position;
    },
    addPhotos: () => void addPhotos(),
    removeMedia: (id: string) =>
      setDraft((latest) => ({ ...latest, media: latest.media.filter((item) => item.id !== id) })),
    setVisibility: (visibility: PostVisibility) => setDraft((latest) => ({ ...latest, visibility })),
    setMentions(chosen: readonly PostMention[]) {
      const applied = applyMentions(draft, cursor.current, chosen);
      setDraft(applied.draft);
      if (applied.isTextFull) showToast(t('composer.errors.mentionTextFull'));
    },
    publish: () => void publish(),
    cancel,
  };
}
