import { create } from 'zustand';
import { normalizeInviteCode } from '@/core/format/inviteCode';
import { persistFields } from '../persisted';

interface PendingActivationInviteStore {
  inviteCode: string | null;
  /** False until the stored code has been read. */
  hasHydrated: boolean;
  hydrate(): Promise<void>;
  /** An invalid code removes the stored one. */
  setInviteCode(code: string | null | undefined): Promise<void>;
  clearInviteCode(): Promise<void>;
  /** For the next user: `hydrate` will read storage again. */
  clearAll(): Promise<void>;
}

const persisted = persistFields({ inviteCode: 'kestova.activation.pendingInviteCode.v1' });

/** An invite code that came by a link, an install or the sign-up form, kept until it is redeemed. */
export const usePendingActivationInviteStore = create<PendingActivationInviteStore>()((set, get) => ({
  inviteCode: null,
  hasHydrated: false,

  async hydrate() {
    if (get().hasHydrated) return;
    await persisted.hydrate((textOf) => {
      const stored = textOf('inviteCode');
      const inviteCode = normalizeInviteCode(stored);
      set({ inviteCode, hasHydrated: true });
      if (stored !== null && !inviteCode) void persisted.write('inviteCode', null);
    }, '[activation] failed to hydrate pending invite code');
  },

  async setInviteCode(code) {
    const inviteCode = normalizeInviteCode(code);
    set({ inviteCode, hasHydrated: true });
    await persisted.write('inviteCode', inviteCode, '[activation] failed to persist pending invite code');
  },

  async clearInviteCode() {
    set({ inviteCode: null, hasHydrated: true });
    await persisted.write('inviteCode', null, '[activation] failed to clear pending invite code');
  },

  async clearAll() {
    set({ inviteCode: null, hasHydrated: false });
    await persisted.clear('[activation] failed to clear pending invite state');
  },
}));
