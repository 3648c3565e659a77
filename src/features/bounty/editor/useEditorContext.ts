import { listBountyTasks } from '@/core/api/bounty';
import { succeeded } from '@/core/api/loadState';
import { loadOwnProfile } from '@/core/api/ownProfile';
import { useLoad } from '@/core/lists/useLoad';
import { useAuthIdentity } from '@/core/session/identity';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';

/** What the form needs besides the draft: the categories, and the balance. */
export function useEditorContext() {
  const gate = useAuthIdentity().isAuthenticated ? 'load' : 'wait';
  const categories = useLoad({
    key: 'categories',
    gate,
    load: async () =>
      (await listBountyTasks({ query: { section: 'bounties', limit: 1 } })).filters?.filterTags ?? [],
  });
  const profile = useLoad({ key: 'balance', gate, load: loadOwnProfile });
  // Whoever lacks tokens goes and gets some.
  useOnFocusReturn(() => void profile.reload());
  const balance = useUserProfileStore((state) => state.profile?.balance ?? null);
  // A balance from before the editor opened may be too low by now, and must not block posting.
  return { categories, balance: succeeded(profile.result) ? balance : null };
}

export type EditorContext = ReturnType<typeof useEditorContext>;
