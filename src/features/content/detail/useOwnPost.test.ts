/*
 * Checks that a visibility change reaches the shared store even if the page is unmounted before
 * the server answers.
 */
import { act, renderHook } from '@testing-library/react-native';
import { updateUserPostVisibility } from '@/core/api/posts';
import type { ContentDetail } from '@/core/records/contents';
import { useRemovalsStore } from '@/core/stores/removalsStore';
import { useOwnPost } from './useOwnPost';

jest.mock('expo-router', () => ({}));
jest.mock('@/core/api/posts');
jest.mock('@/navigation/useLeaveScreen', () => ({ useLeaveScreen: () => () => {} }));

test('feeds learn of a changed visibility, also when the page was left before the answer', async () => {
  const toggleFrom = async (visibility: 'public' | 'self') => {
    let answer = (_: object) => {};
    // The promise's executor runs at once and hands its resolver to `answer`, so the test decides
    // when the request ends.
    jest.mocked(updateUserPostVisibility).mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    const content = { id: '1', visibility } as ContentDetail;
    const done = () => undefined;
    const page = await renderHook(() =>
      useOwnPost({ content, onVisibilityChanged: done, onFailure: done, showToast: done }),
    );
    await act(async () => page.result.current.sheet.onToggleVisibility());
    // Must come before the answer, since a page that is still mounted would prove nothing about
    // leaving early.
    await page.unmount();
    await act(async () => answer({}));
    return useRemovalsStore.getState().privatePostIds;
  };

  expect(await toggleFrom('public')).toEqual(['1']);
  // The store outlives the first run and still holds '1', so the empty list shows that going
  // public takes the id out.
  expect(await toggleFrom('self')).toEqual([]);
});
