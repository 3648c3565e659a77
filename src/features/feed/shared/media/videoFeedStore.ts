/*
 * Keeps one playback record per content id, and mutes the previous video when another gets sound.
 * Changes copy the map and the records concerned, so the other records keep their identity for
 * subscribers.
 */
import { create } from 'zustand';
import type { Id } from '@/core/records/shared';

interface VideoRecord {
  /** Where playback resumes. */
  positionMs: number;
  isMuted: boolean;
  isPlaying: boolean;
}

interface VideoFeedStore {
  items: Readonly<Record<Id, VideoRecord>>;
  /** The one video that has sound. */
  unmutedItemId: Id | null;
  getOrInit(contentId: Id): VideoRecord;
  savePosition(contentId: Id, positionMs: number): void;
  setPlaying(contentId: Id, isPlaying: boolean): void;
  toggleMute(contentId: Id): void;
}

const UNSEEN: VideoRecord = { positionMs: 0, isMuted: true, isPlaying: false };

/**
 * Later spreads win: saving position 5000 for an unknown id gives a record that is muted and not
 * playing.
 */
const changed = (items: VideoFeedStore['items'], contentId: Id, change: Partial<VideoRecord>) => ({
  ...items,
  [contentId]: { ...UNSEEN, ...items[contentId], ...change },
});

/** Carries each video's position and sound from its card to the full-screen viewer and back. */
export const useVideoFeedStore = create<VideoFeedStore>()((set, get) => {
  const update = (contentId: Id, change: Partial<VideoRecord>) =>
    set(({ items }) => ({ items: changed(items, contentId, change) }));

  return {
    items: {},
    unmutedItemId: null,
    getOrInit(contentId) {
      // The first call for an id changes the store and notifies its subscribers, so it doesn't
      // belong in a render.
      if (!get().items[contentId]) update(contentId, {});
      return get().items[contentId] ?? UNSEEN;
    },
    savePosition: (contentId, positionMs) => update(contentId, { positionMs }),
    setPlaying: (contentId, isPlaying) => update(contentId, { isPlaying }),
    toggleMute: (contentId) =>
      set(({ items, unmutedItemId }) => {
        // A video without a record gives undefined here and counts as muted, so its first toggle
        // turns the sound on.
        if (items[contentId]?.isMuted === false) {
          return {
            items: changed(items, contentId, { isMuted: true }),
            unmutedItemId: unmutedItemId === contentId ? null : unmutedItemId,
          };
        }
        // With A unmuted, toggling B mutes A and unmutes B in one update, so subscribers don't see
        // both with sound.
        const silent = unmutedItemId === null ? items : changed(items, unmutedItemId, { isMuted: true });
        return { items: changed(silent, contentId, { isMuted: false }), unmutedItemId: contentId };
      }),
  };
});
