import { create } from 'zustand';
import { settings } from '@/platform/settings';
import { storage } from '@/platform/storage';

/** While enabled, every request and socket goes to one address. A sign-out doesn't change this. */
export interface DebugSettings {
  debugEnabled: boolean;
  apiBaseUrl: string;
}

export interface DebugSettingsStore extends DebugSettings {
  /** The values on the debug screen, as typed. */
  draftDebugEnabled: boolean;
  draftApiBaseUrl: string;
  /** True once the stored settings have been read, or reading has failed; the app waits for this. */
  hasHydrated: boolean;
  /** Taps in the settings lead to the debug screen. A link, which anybody can send, doesn't. */
  isScreenUnlocked: boolean;
  unlockScreen(): void;
  setDraftDebugEnabled(enabled: boolean): void;
  setDraftApiBaseUrl(url: string): void;
  resetDraft(): void;
  /** Rejects, and changes nothing, when the settings can't be stored. */
  saveDraft(): Promise<void>;
  setHasHydrated(hasHydrated: boolean): void;
}

const STORAGE_KEY = 'kestova-debug-settings-v1';

/** Trims blanks and trailing slashes. An empty address becomes the built-in one. */
export const normalizeDebugApiBaseUrl = (url?: string | null): string =>
  url?.trim().replace(/\/+$/, '') || settings.api.default;

/** Only https, except in development and in builds for the local backend, which is served over http. */
export function isValidApiBaseUrl(url?: string | null): boolean {
  try {
    const { protocol, hostname } = new URL(normalizeDebugApiBaseUrl(url));
    const isPlainAllowed = __DEV__ || settings.isLocal;
    return hostname !== '' && (protocol === 'https:' || (isPlainAllowed && protocol === 'http:'));
  } catch {
    return false;
  }
}

export const useDebugSettingsStore = create<DebugSettingsStore>()((set, get) => ({
  ...withDraft({ debugEnabled: false, apiBaseUrl: settings.api.default }),
  hasHydrated: false,
  isScreenUnlocked: false,

  unlockScreen: () => set({ isScreenUnlocked: true }),

  setDraftDebugEnabled: (draftDebugEnabled) => set({ draftDebugEnabled }),
  setDraftApiBaseUrl: (draftApiBaseUrl) => set({ draftApiBaseUrl }),
  resetDraft: () => set(withDraft(get())),

  async saveDraft() {
    const saved: DebugSettings = {
      debugEnabled: get().draftDebugEnabled,
      apiBaseUrl: normalizeDebugApiBaseUrl(get().draftApiBaseUrl),
    };
    await storage.setItem(STORAGE_KEY, JSON.stringify({ state: saved, version: 1 }));
    set(withDraft(saved));
  },

  setHasHydrated(hasHydrated) {
    const { debugEnabled, apiBaseUrl } = get();
    const usable = isValidApiBaseUrl(apiBaseUrl) ? apiBaseUrl : undefined;
    set({ hasHydrated, ...withDraft({ debugEnabled, apiBaseUrl: normalizeDebugApiBaseUrl(usable) }) });
  },
}));

function withDraft({ debugEnabled, apiBaseUrl }: DebugSettings) {
  return { debugEnabled, apiBaseUrl, draftDebugEnabled: debugEnabled, draftApiBaseUrl: apiBaseUrl };
}

async function hydrate(): Promise<void> {
  try {
    const text = await storage.getItem(STORAGE_KEY);
    if (text) {
      const stored: { state: DebugSettings } = JSON.parse(text);
      useDebugSettingsStore.setState(withDraft(stored.state));
    }
  } catch (error) {
    console.warn('[debug-settings] failed to hydrate persisted settings', error);
  }
  useDebugSettingsStore.getState().setHasHydrated(true);
}

void hydrate();
