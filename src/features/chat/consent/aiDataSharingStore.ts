import { create } from 'zustand';
import { once } from '@/core/commands/commands';
import { isRecord, textOrNull } from '@/core/format/untyped';
import { storage } from '@/platform/storage';

const KEY = 'kestova:privacy:ai-data-sharing:v1';
/** A new version asks everybody again. */
export const AI_DATA_SHARING_VERSION = '2026-06-17-ai-data-sharing-v1';

/** Null unless the text is a consent to the current version. */
export function parsePersistedAiDataSharing(text: string | null): { acceptedAt: string | null } | null {
  let record: unknown;
  try {
    record = JSON.parse(text ?? '');
  } catch {
    return null;
  }
  if (!isRecord(record) || record.version !== AI_DATA_SHARING_VERSION || record.accepted !== true)
    return null;
  return { acceptedAt: textOrNull(record.acceptedAt) };
}

interface AiDataSharingStore {
  accepted: boolean;
  acceptedAt: string | null;
  hasHydrated: boolean;
  /** An action waits for the dialog's decision. */
  activeRequest: boolean;
  hydrate(): Promise<void>;
  /** Gives the decision, once there is one. */
  beginRequest(): Promise<boolean>;
  /** Fails if the consent can't be stored: only a stored one counts. */
  accept(): Promise<void>;
  decline(): void;
}

/** The consent to share chats with the AI services. It belongs to the device, not to an account. */
export const useAiDataSharingStore = create<AiDataSharingStore>()((set, get, store) => ({
  accepted: false,
  acceptedAt: null,
  hasHydrated: false,
  activeRequest: false,

  async hydrate() {
    if (get().hasHydrated) return;
    await once(KEY, async () => {
      const text = await storage.getItem(KEY).catch((error: unknown) => {
        console.warn('[ai-data-sharing] failed to hydrate', error);
        return null;
      });
      const stored = parsePersistedAiDataSharing(text);
      // A late read never lowers a consent that was given meanwhile.
      set({ hasHydrated: true, ...(stored && !get().accepted && { accepted: true, ...stored }) });
    });
  },

  beginRequest() {
    set({ activeRequest: true });
    return new Promise((resolve) => {
      const unsubscribe = store.subscribe(({ activeRequest, accepted }) => {
        if (activeRequest) return;
        unsubscribe();
        // A turn later the dialog is closing, and a picker may open.
        setTimeout(() => resolve(accepted));
      });
    });
  },

  async accept() {
    const acceptedAt = new Date().toISOString();
    await storage.setItem(
      KEY,
      JSON.stringify({ accepted: true, acceptedAt, version: AI_DATA_SHARING_VERSION }),
    );
    set({ accepted: true, acceptedAt, activeRequest: false });
  },

  decline: () => set({ activeRequest: false }),
}));
