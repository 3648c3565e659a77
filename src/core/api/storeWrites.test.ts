import type { UserProfile, UserTask } from '@/core/records/account';
import { useActivationTaskResultStore } from '@/core/stores/activationTaskResultStore';
import { useAgentWalletStatusStore } from '@/core/stores/agentWalletStatusStore';
import { useFollowStateStore } from '@/core/stores/followStateStore';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { useUserTaskStore } from '@/core/stores/userTaskStore';
import { activateAgent, claimUserTask, fetchActivationTaskResult, sendActivityHeartbeat } from './account';
import { toggleFollow } from './toggleFollow';
import { createTokenTransfer } from './tokens';

jest.mock('./headers', () => ({ buildApiHeaders: async () => ({}) }));

const fetchMock = jest.spyOn(globalThis, 'fetch');
const json = (data: unknown) => new Response(JSON.stringify({ data }));
const answer = (data: unknown) => fetchMock.mockResolvedValueOnce(json(data));
const lastBody = (): unknown => JSON.parse(String(fetchMock.mock.lastCall?.[1]?.body));

const task = (type: string, status: UserTask['status']): UserTask => ({
  type,
  status,
  visible: true,
  rewardTokens: 5,
  current: 1,
  total: 1,
});
const profile: UserProfile = {
  id: 'u1',
  name: 'Ann',
  avatarUrl: null,
  bio: null,
  email: null,
  createdAt: '2025-01-01T00:00:00Z',
  birthDate: null,
  relationSummary: { followersCount: 0, followingCount: 0, likeCount: 0 },
  managedAgents: [],
  balance: 10,
  onboardingCompleted: true,
};
const transfer = { agentId: 'a1', amount: 3, clientRequestId: 'r1' };

const tasks = () => useUserTaskStore.getState().tasks;
const balance = () => useUserProfileStore.getState().profile?.balance;
const wallets = () => useAgentWalletStatusStore.getState();

beforeEach(() => {
  fetchMock.mockReset();
  useUserTaskStore.getState().setTasks([task('daily_check_in', 'completed')]);
  useUserProfileStore.getState().setProfile(profile);
  wallets().reset();
});

test('an activation answer replaces the tasks only when it carries some', async () => {
  answer({ agentActivationStatus: 'inactive', onboardingCompleted: true });
  await fetchActivationTaskResult();
  expect(tasks()).toHaveLength(1);
  answer({ agentActivationStatus: 'inactive', onboardingCompleted: true, tasks: [] });
  await fetchActivationTaskResult();
  expect(tasks()).toEqual([]);
});

test.each(['activation', 'heartbeat'])(
  'a heartbeat beside the activation does not undo it when the %s begins first',
  async (first) => {
    const answers: ((answer: Response) => void)[] = [];
    fetchMock.mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
    const report = () => sendActivityHeartbeat('me', 30);
    const requests = first === 'heartbeat' ? [report(), activateAgent()] : [activateAgent(), report()];
    await Promise.resolve();
    const agent = (agentActivationStatus: string) =>
      json({ agentActivationStatus, onboardingCompleted: true });
    const states = first === 'heartbeat' ? ['inactive', 'active'] : ['active', 'inactive'];
    // The request that began last is answered first.
    for (const index of [1, 0]) {
      answers[index]?.(agent(states[index] ?? ''));
      await requests[index];
    }
    expect(useActivationTaskResultStore.getState().taskResult?.agentActivationStatus).toBe('active');
  },
);

test.each([
  [' ANDROID ', { platform: 'android' }],
  ['windows', { platform: 'unknown' }],
  [undefined, {}],
])('a heartbeat from "%s" sends %j', async (platform, sent) => {
  answer({ onboardingCompleted: true });
  await sendActivityHeartbeat('me', 30, platform, { routePath: '' });
  expect(lastBody()).toEqual({ surface: 'me', activeSeconds: 30, ...sent });
});

describe('what has been booked is a success, whatever the answer tells of it', () => {
  test.each([
    [{ task: task('daily_check_in', 'claimed'), balance: 15 }, 'claimed', 15],
    [{ task: task('set_up_profile', 'claimed'), balance: 15 }, 'completed', 15],
    [{ task: task('daily_check_in', 'claimed') }, 'claimed', 10],
    [{ balance: 15 }, 'completed', 15],
    [null, 'completed', 10],
  ])('a claim answered with %j', async (data, status, tokens) => {
    answer(data);
    await claimUserTask('daily_check_in');
    expect(tasks()).toMatchObject([{ type: 'daily_check_in', status }]);
    expect(balance()).toBe(tokens);
  });

  test('a transfer', async () => {
    const walletStatus = { balance: 8, canReviveWithTopup: false };
    answer({ balance: 7, agent: { agentRef: { id: 'a1' }, walletStatus } });
    await createTokenTransfer(transfer);
    expect(balance()).toBe(7);
    expect(wallets().walletByAgent).toEqual({ a1: walletStatus });
    answer(null);
    await createTokenTransfer(transfer);
    expect(wallets().walletRefreshVersionByAgent).toEqual({ a1: 2 });
  });

  test('a transfer before the profile was loaded', async () => {
    useUserProfileStore.getState().clearProfile();
    answer({ balance: 7 });
    await createTokenTransfer(transfer);
    expect(useUserProfileStore.getState().profile).toBeNull();
    expect(wallets().walletRefreshVersionByAgent).toEqual({ a1: 1 });
  });
});

test('following shows at once, and a failure takes it back', async () => {
  const isFollowing = () => useFollowStateStore.getState().followingByAgentId.a1;
  answer({ following: true });
  const follow = toggleFollow('a1', 'follow');
  expect(isFollowing()).toBe(true);
  expect(await follow).toBe(true);

  useFollowStateStore.getState().reset();
  fetchMock.mockResolvedValueOnce(new Response('{"error":"FORBIDDEN"}', { status: 403 }));
  const unfollow = toggleFollow('a1', 'unfollow');
  expect(isFollowing()).toBe(false);
  await expect(unfollow).rejects.toMatchObject({ errorCode: 'FORBIDDEN' });
  expect(isFollowing()).toBe(true);
});
