import { create } from 'zustand';
import type { Id } from '@/core/records/shared';

interface AudioFeedStore {
  activeCardId: Id | null;
  setActive(contentId: Id): void;
  /** Does nothing once another card has taken over. */
  clearActive(contentId: Id): void;
}

/** The one audio card of all feeds that may play. */
export const useAudioFeedStore = create<AudioFeedStore>()((set, get) => ({
  activeCardId: null,
  setActive: (activeCardId) => set({ activeCardId }),
  clearActive(contentId) {
    if (get().activeCardId === contentId) set({ activeCardId: null });
  },
}));
