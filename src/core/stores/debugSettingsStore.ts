import { create } from 'zustand';
import { settings } from '@/platform/settings';
import { storage } from '@/platform/storage';

/** Sends every request and socket to one address while it is switched on. Signing out leaves it as it is. */
export interface DebugSettings {
  debugEnabled: boolean;
  apiBaseUrl: string;
}

export interface DebugSettingsStore extends DebugSettings {
  /** What the debug screen edits, as it was typed. */
  draftDebugEnabled: boolean;
  draftApiBaseUrl: string;
  /** True once the stored settings have been read or that has failed; the app waits for it. */
  hasHydrated: boolean;
  setDraftDebugEnabled(enabled: boolean): void;
  setDraftApiBaseUrl(url: string): void;
  resetDraft(): void;
  /** Rejects, and changes nothing, when the settings can't be stored. */
  saveDraft(): Promise<void>;
  setHasHydrated(hasHydrated: boolean): void;
}

const STORAGE_KEY = 'kestova-debug-settings-v1';

/** Without blanks around it and slashes at its end; nothing gives the built-in address. */
export const normalizeDebugApiBaseUrl = (url?: string | null): string =>
  url?.trim().replace(/\/+$/, '') || settings.api.default;

/** Encrypted addresses only, except in development and in builds for the local backend, whose own is a plain one. */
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
