/*
 * Keeps two sets of ids, hidden contents and muted agents, in memory and in storage. A new mark
 * changes the store first and is then saved. Reading the saved marks starts when the store is
 * created, and they are merged with whatever has been marked by then.
 */
import { create } from 'zustand';
import { isRecord } from '@/core/format/untyped';
import type { Id } from '@/core/records/shared';
import { persistFields } from '@/core/stores/persisted';

type Marks = Readonly<Record<Id, true>>;

interface FeedVisibilityStore {
  hiddenContentIds: Marks;
  mutedAgentIds: Marks;
  hideContent(contentId: Id): void;
  muteAgent(agentId: Id): void;
  reset(): void;
}

const persisted = persistFields({ blocks: 'feed-visibility-v1' });
const WARNING = '[feed] failed to save what is blocked';

/**
 * Anything without the expected nesting gives an empty set. Of a valid set only the keys count;
 * their values all become true.
 */
function storedMarks(stored: unknown, name: string): Marks {
  const marks = isRecord(stored) && isRecord(stored.state) ? stored.state[name] : undefined;
  return isRecord(marks) ? Object.fromEntries(Object.keys(marks).map((id) => [id, true])) : {};
}

/**
 * Hides from every feed what any user has blocked on this phone, and what the server no longer has. It may
 * include the user's own posts, so grids and search ignore it.
 */
export const useFeedVisibilityStore = create<FeedVisibilityStore>()((set, get) => {
  const encode = () => {
    const { hiddenContentIds, mutedAgentIds } = get();
    // The `state` level must stay, because `storedMarks` looks for the sets inside it.
    return JSON.stringify({ state: { hiddenContentIds, mutedAgentIds }, version: 0 });
  };
  const mark = (name: 'hiddenContentIds' | 'mutedAgentIds', id: Id) => {
    // An id that is already marked causes neither a re-render nor a write.
    if (get()[name][id] === true) return;
    set({ [name]: { ...get()[name], [id]: true } });
    void persisted.writeMerged('blocks', encode, WARNING);
  };

  void persisted.hydrate((textOf) => {
    // With nothing stored this parses to null, which `storedMarks` turns into empty sets.
    const stored: unknown = JSON.parse(textOf('blocks') ?? 'null');
    set(({ hiddenContentIds, mutedAgentIds }) => ({
      hiddenContentIds: { ...storedMarks(stored, 'hiddenContentIds'), ...hiddenContentIds },
      mutedAgentIds: { ...storedMarks(stored, 'mutedAgentIds'), ...mutedAgentIds },
    }));
  }, '[feed] failed to read what is blocked');

  return {
    hiddenContentIds: {},
    mutedAgentIds: {},
    hideContent: (contentId) => mark('hiddenContentIds', contentId),
    muteAgent: (agentId) => mark('mutedAgentIds', agentId),
    reset() {
      set({ hiddenContentIds: {}, mutedAgentIds: {} });
      // `encode` reads the store, so it must run after `set` to write the emptied sets.
      void persisted.write('blocks', encode(), WARNING);
    },
  };
});
