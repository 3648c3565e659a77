import { act, renderHook } from '@testing-library/react-native';
import { saveOwnSettings } from '@/core/api/ownProfile';
import type { PublicUserProfile } from '@/core/records/account';
import { lastWordCorrected } from '@/platform/text/autocorrection';
import { useProfileEditor } from './useProfileEditor';

jest.mock('@/core/api/ownProfile', () => ({ saveOwnSettings: jest.fn(async () => undefined) }));
jest.mock('@/platform/text/autocorrection', () => ({ lastWordCorrected: jest.fn() }));

const ada: PublicUserProfile = {
  id: 'user_ada',
  name: 'Ada',
  avatarUrl: null,
  bio: null,
  createdAt: '2025-06-01T12:00:00Z',
  relationSummary: { followersCount: 0, followingCount: 0, likeCount: 0 },
  publicAgents: [],
};

test('a profile is saved with its last word as corrected after the press', async () => {
  let correct = () => {};
  jest.mocked(lastWordCorrected).mockReturnValue(new Promise((resolve) => (correct = resolve)));
  const { result } = await renderHook(() => useProfileEditor(ada, {}));
  await act(async () => result.current.toggleEdit());
  await act(async () => result.current.change({ bio: 'Hello wrold' }));
  await act(async () => result.current.toggleEdit());
  await act(async () => result.current.change({ bio: 'Hello world' }));
  await act(async () => correct());
  expect(jest.mocked(saveOwnSettings).mock.calls).toEqual([[{ bio: 'Hello world' }]]);
});
