/*
 * Runs the album's hook against a mocked content API and checks which photos show and which pages
 * were asked for, in order. Each test hands its pages to albumOf, which resets the shared table
 * and the log before rendering, because the mock reads both at call time.
 */
import { act, renderHook } from '@testing-library/react-native';
import { getData } from '@/core/api/loadState';
import { useAlbumViewModel } from './useAlbumViewModel';

/** By source and cursor: the day of the page's one content, whether it has a photo, and the next cursor. */
let mockPages: Record<string, [day: number, hasPhoto: boolean, next: string | null]> = {};
/**
 * Jest lifts the mock above the imports and lets its factory use outer variables only when their
 * names begin with "mock".
 */
let mockAsked: string[] = [];

jest.mock('@/core/api/content', () => ({
  fetchAgentProfile: () => Promise.reject(new Error('offline')),
  async fetchAgentContents(_id: string, query: { cursor: string | null; contentRole?: string }) {
    // Source and cursor together, such as "all" for the first page of works and "moment2" for the
    // moments after cursor 2.
    const name = `${query.contentRole ?? 'all'}${query.cursor ?? ''}`;
    mockAsked.push(name);
    const page = mockPages[name];
    // A page that isn't in the table counts as a failed request.
    if (!page) throw new Error('offline');
    const [day, hasPhoto, nextCursor] = page;
    const images = hasPhoto ? [`https://pictures.test/${name}`] : [];
    const contents = [{ id: name, images, publishedAt: `2026-05-${day}T12:00:00Z` }];
    return { contents, nextCursor, hasMore: nextCursor !== null };
  },
}));

async function albumOf(pages: typeof mockPages) {
  mockPages = pages;
  mockAsked = [];
  const { result } = await renderHook(() => useAlbumViewModel('7'));
  return {
    loadMore: () => act(() => result.current.loadMore()),
    shown: () => getData(result.current.result)?.flatMap(({ kind, key }) => (kind === 'photos' ? key : [])),
  };
}

test('it loads on until a photo shows, without a source whose first page failed', async () => {
  // Moments and profile both fail, and the works alone carry the album. Loading stops at all3, the
  // first page with a photo, though cursor 4 remains.
  const album = await albumOf({ all: [20, false, '2'], all2: [19, false, '3'], all3: [18, true, '4'] });
  expect(album.shown()).toEqual(['all3:0']);
  expect(mockAsked).toEqual(['all', 'moment', 'all2', 'all3']);
});

test('a failed page ends the loading on, and is asked for again at the end of the list', async () => {
  // The photo of the 15th has arrived but stays hidden: moments are read only to the 19th and have
  // more.
  const album = await albumOf({ all: [20, false, '2'], all2: [15, true, null], moment: [19, false, '2'] });
  expect(album.shown()).toEqual([]);

  // Once the moment of the 17th ends its source, nothing is held back. The works ended with all2,
  // so only moment2 is asked again.
  mockPages.moment2 = [17, true, null];
  await album.loadMore();
  expect(album.shown()).toEqual(['moment2:0', 'all2:0']);
  expect(mockAsked).toEqual(['all', 'moment', 'all2', 'moment2', 'moment2']);
});
