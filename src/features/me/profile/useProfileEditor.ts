import { useEffect, useRef, useState } from 'react';
import { saveOwnSettings } from '@/core/api/ownProfile';
import { failureText, isRefusal } from '@/core/api/request/errors';
import { pickAndUploadAvatarFromLibrary } from '@/core/api/upload/avatar';
import { useCommand, useLane } from '@/core/commands/commands';
import { useTranslation } from '@/i18n/i18n';
import { useFollowThrough } from '@/navigation/useFollowThrough';
import { lastWordCorrected } from '@/platform/text/autocorrection';
import type { AnyUserProfile } from './profileRules';

/** An empty text clears its field. */
interface ProfileDraft {
  avatarUrl: string;
  name: string;
  bio: string;
}

const draftOf = ({ avatarUrl, name, bio }: AnyUserProfile): ProfileDraft => ({
  avatarUrl: avatarUrl ?? '',
  name: name ?? '',
  bio: bio ?? '',
});

/** Only what was changed here: another phone may have changed the rest. */
const changesOf = (opened: Partial<ProfileDraft>, draft: ProfileDraft): Partial<ProfileDraft> =>
  Object.fromEntries(
    Object.entries(draft).filter(([field, text]) => text !== opened[field as keyof ProfileDraft]),
  );

/** A picked picture stays out of the draft until it is uploaded, so a save never sends a local file. */
interface AvatarUpload {
  previewUri?: string;
  percent?: number;
}

export interface ProfileEditorEvents {
  /** The saved profile is in its store by then. */
  onProfileUpdate?: () => void;
  onProfileError?: (message: string) => void;
}

/** Editing in place. The draft is a copy, so a profile that loads meanwhile never overwrites what is typed. */
export function useProfileEditor(
  profile: AnyUserProfile,
  { onProfileUpdate, onProfileError }: ProfileEditorEvents,
) {
  const { t } = useTranslation('me');
  const { followThrough } = useFollowThrough();
  const [draft, setDraft] = useState<ProfileDraft | null>(null);
  const [opened, setOpened] = useState<Partial<ProfileDraft>>(() => draftOf(profile));
  const [upload, setUpload] = useState<AvatarUpload | null>(null);
  const lane = useLane();
  const latest = useRef(draft);
  useEffect(() => {
    latest.current = draft;
  }, [draft]);

  const change = (fields: Partial<ProfileDraft>) => setDraft((held) => held && { ...held, ...fields });

  const save = useCommand(
    async (fields: ProfileDraft) => {
      await lastWordCorrected();
      const changes = changesOf(opened, latest.current ?? fields);
      const saved = Object.keys(changes).length > 0 ? saveOwnSettings(changes) : Promise.resolve();
      return followThrough(saved, t('profile.errors.saveProfileFailed')).then(
        () => {
          setDraft(null);
          onProfileUpdate?.();
        },
        (error: unknown) => {
          console.warn('[profile] save profile failed', error);
          // What was sent may be public now, so it is sent again also if the user has taken it back.
          if (!isRefusal(error))
            setOpened(Object.fromEntries(Object.entries(opened).filter(([field]) => !(field in changes))));
          onProfileError?.(failureText(error, t('profile.errors.saveProfileFailed')));
        },
      );
    },
    { lane },
  );

  const editAvatar = useCommand(
    async () => {
      setUpload({});
      const uploaded = pickAndUploadAvatarFromLibrary({
        onPicked: ({ uri }) => setUpload((held) => held && { ...held, previewUri: uri }),
        onProgress: (percent) => setUpload((held) => held && { ...held, percent }),
      });
      const stored = await followThrough(uploaded, t('profile.errors.uploadAvatarFailed')).catch(
        (error: unknown) => {
          console.warn('[profile] avatar upload failed', error);
          onProfileError?.(t('profile.errors.uploadAvatarFailed'));
          return null;
        },
      );
      if (stored) change({ avatarUrl: stored.avatarUrl });
      setUpload(null);
    },
    { lane },
  );

  const openEditing = () => {
    if (draft) return;
    setOpened(draftOf(profile));
    setDraft(draftOf(profile));
  };

  return {
    /** Null while not editing. */
    draft,
    upload,
    shown: { ...profile, ...draft, avatarUrl: upload?.previewUri ?? (draft ?? profile).avatarUrl },
    isSaving: save.running.size > 0,
    isBusy: lane.running.size > 0,
    change,
    openEditing,
    toggleEdit: () => (draft ? void save(draft) : openEditing()),
    editAvatar: () => void editAvatar(),
  };
}

export type ProfileEditor = ReturnType<typeof useProfileEditor>;
