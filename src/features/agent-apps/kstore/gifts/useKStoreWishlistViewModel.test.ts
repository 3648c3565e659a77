/*
 * Runs the wishlist tab beside the commands of a listing's page, against a mocked server, and
 * checks what the tab shows through the store they share. The cases turn on timing and lost
 * answers: a removal during a load, two removals at once, a removal without a reply and a refusal
 * after the screen has gone.
 */
import { act, renderHook } from '@testing-library/react-native';
import { connectionFailure } from '@/core/api/request/errors';
import { addStoreWishlistItem, deleteStoreWishlistItems, listStoreWishlist } from '@/core/api/store';
import { useOnLateWrite } from '@/navigation/useFollowThrough';
import { useStoreWishlistStore } from '../data/storeWishlistStore';
import { useWishCommands } from '../data/useWishCommands';
import { useKStoreWishlistViewModel } from './useKStoreWishlistViewModel';

jest.mock('@/core/api/store', () => ({
  addStoreWishlistItem: jest.fn(),
  deleteStoreWishlistItems: jest.fn(),
  listStoreWishlist: jest.fn(),
}));

const listing = { id: '1', title: 'Kite', description: '', priceTokens: 5, soldCount: 0 };
const wish = (id: string) => ({ id, listing });
/**
 * The cursor is made of the ids, as a,b for the first page, and hasMore lets the list ask for
 * another.
 */
const pageOf = (...ids: string[]) => ({ data: ids.map(wish), meta: { cursor: ids.join(), hasMore: true } });
const load = jest.mocked(listStoreWishlist);

/** The wishlist tab, and a listing's page above it. */
async function openWishlist() {
  jest.resetAllMocks();
  // The store outlives a test, so an entry removed in one would stay barred in the next.
  useStoreWishlistStore.setState(useStoreWishlistStore.getInitialState());
  load.mockResolvedValue(pageOf('a', 'b'));
  const { result } = await renderHook(() => ({
    tab: useKStoreWishlistViewModel('1001'),
    page: useWishCommands('1001'),
  }));
  return { result, ids: () => result.current.tab.list.items.map(({ id }) => id) };
}

test.each(['refresh', 'loadMore'] as const)('an entry removed during a %s stays removed', async (command) => {
  const { result, ids } = await openWishlist();
  let answer = () => {};
  // The answer is held back until the removal is done and still lists a, like a page read before
  // it.
  load.mockReturnValue(new Promise((resolve) => (answer = () => resolve(pageOf('a', 'b', 'c')))));
  await act(async () => {
    // Awaiting the load here would hang, since its answer is given only in the next act.
    void result.current.tab.list[command]();
    await result.current.page.remove('a');
  });
  expect(ids()).toEqual(['b']);
  await act(async () => answer());
  // For loadMore the store joins b with a, b, c: a is barred as removed and the second b as a
  // duplicate, which leaves b, c. A refresh takes the page alone and ends the same.
  expect(ids()).toEqual(['b', 'c']);
});

test('a new wish comes first, a repeated one keeps its place, and an empty answer adds nothing', async () => {
  const { result, ids } = await openWishlist();
  // First c goes to the front, then b is replaced where it stands, and the empty answer changes
  // nothing, so one order fits all three rounds.
  for (const answer of [wish('c'), wish('b'), undefined]) {
    jest.mocked(addStoreWishlistItem).mockResolvedValue(answer);
    await act(() => result.current.page.add(listing));
    expect(ids()).toEqual(['c', 'a', 'b']);
    expect(result.current.page.toast).toMatchObject({ props: { message: 'Added to wishlist' } });
  }
});

test('one deletion runs at a time', async () => {
  const { result, ids } = await openWishlist();
  const { deleteWishlistItem } = result.current.tab;
  // Both calls start before a render could lock the second row, so the command itself has to turn
  // b away.
  await act(() => Promise.all([deleteWishlistItem(wish('a')), deleteWishlistItem(wish('b'))]));
  expect(deleteStoreWishlistItems).toHaveBeenCalledTimes(1);
  expect(ids()).toEqual(['b']);
});

test('after a removal without an answer, the entry leaves only if no page of the wishlist has it', async () => {
  const { result, ids } = await openWishlist();
  jest.mocked(deleteStoreWishlistItems).mockRejectedValue(connectionFailure('cut'));
  const last = { data: [wish('b')], meta: { cursor: null, hasMore: false } };
  // The first page holds c and leads on to the last, which holds b. So b is found only by
  // following the cursor, and a is on neither page.
  load.mockImplementation(async ({ cursor } = {}) => (cursor ? last : pageOf('c')));
  await act(() => result.current.page.remove('b'));
  expect(ids()).toEqual(['a', 'b']);
  await act(() => result.current.page.remove('a'));
  expect(ids()).toEqual(['b']);
  expect(result.current.page.toast).toMatchObject({ props: { message: 'Removed from wishlist' } });
});

test('a wish that is refused after its tab was left is told all the same', async () => {
  const told = jest.fn();
  // This listener is rendered apart from the tab, so it is still there after the tab unmounts.
  await renderHook(() => useOnLateWrite(told));
  const tab = await renderHook(() => useWishCommands('1001'));
  let refuse = () => {};
  jest.mocked(addStoreWishlistItem).mockReturnValue(new Promise((_, reject) => (refuse = reject)));
  await act(async () => void tab.result.current.add(listing));
  await tab.unmount();
  // The refusal carries no error, so the text told is the one that was handed to followThrough.
  await act(async () => refuse());
  expect(told.mock.calls).toEqual([['Unable to add wishlist item']]);
});
