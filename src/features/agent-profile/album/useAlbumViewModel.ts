import { useMemo, useState } from 'react';
import { map } from '@/core/api/loadState';
import { usePagedList } from '@/core/lists/usePagedList';
import type { Id } from '@/core/records/shared';
import { fetchFirstPages, fetchFurtherPages, joinPages, type AlbumPages } from './albumPages';
import { albumLines, groupAlbumPhotosByDay, withPortraitPhoto, type AlbumPhoto } from './albumRules';

/** An agent's photos by day, read from two sources side by side. */
export function useAlbumViewModel(agentId: Id) {
  const [openedAt] = useState(() => new Date());
  const list = usePagedList<AlbumPhoto, AlbumPages>({
    key: agentId,
    gate: agentId ? 'load' : 'wait',
    async load({ cursor, mode }) {
      const pages = await (cursor === null ? fetchFirstPages(agentId) : fetchFurtherPages(agentId, cursor));
      // The rows must stay the very same: a list with new rows reports its end again, and would ask without pause.
      if (mode === 'more' && !pages.work && !pages.moment) throw new Error('No further page arrived');
      return { items: [], next: null, extra: pages };
    },
    merge: (held, page, mode) => joinPages(mode === 'more' ? held.extra : null, page.extra),
    loadsOn: ({ items, extra }) => items.length === 0 && !extra?.hasFailed,
    idOf: ({ key }) => key,
  });
  const photos = list.items;
  const portrait = list.extra?.portrait ?? null;
  // Memoised for that same reason, not for speed.
  const lines = useMemo(
    () => albumLines(withPortraitPhoto(groupAlbumPhotosByDay(photos), portrait, openedAt)),
    [photos, portrait, openedAt],
  );

  return { result: map(list.result, () => lines), loadingMore: list.loadingMore, loadMore: list.loadMore };
}
