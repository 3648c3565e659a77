/*
 * Checks how answers from the server end up in the app's stores when requests overlap, get lost or
 * carry less than hoped. Only `fetch` and the headers are replaced, so the real API functions and
 * stores run together. A test queues answers in the order in which the requests will ask for them,
 * starts the requests, and then reads the stores. Those stores outlive a test, so what the shared
 * `beforeEach` doesn't set has to be prepared by the test that depends on it.
 */
import type { UserProfile, UserTask } from '@/core/records/account';
import { getAuthIdentity } from '@/core/session/identity';
import { useAgentWalletStatusStore } from '@/core/stores/agents/agentWalletStatusStore';
import { useFollowStateStore } from '@/core/stores/followStateStore';
import { useActivationTaskResultStore } from '@/core/stores/newcomer/activationTaskResultStore';
import { useOnboardingStore } from '@/core/stores/newcomer/onboardingStore';
import { usePendingActivationInviteStore } from '@/core/stores/newcomer/pendingActivationInviteStore';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { useUserTaskStore } from '@/core/stores/userTaskStore';
import {
  activateAgent,
  claimUserTask,
  completeOnboarding,
  fetchActivationTaskResult,
  sendActivityHeartbeat,
  submitInviteCode,
} from './account';
import { sendOracleConversationMessage } from './oracle/oracleGate';
import { loadOwnProfile, saveOwnSettings } from './ownProfile';
import { redeemInviteCode } from './redeemInviteCode';
import { postComment } from './social';
import { toggleFollow } from './toggleFollow';
import { createTokenTransfer, fetchTokenTransferContext } from './tokens';

// Keeps tokens and device headers out of the requests, so that the queue of `fetch` answers serves
// nothing but the calls under test.
jest.mock('./request/headers', () => ({ buildApiHeaders: async () => ({}), requestToken: async () => null }));

const fetchMock = jest.spyOn(globalThis, 'fetch');
/**
 * Builds a new `Response` for each answer, because a body can be read only once.
 */
const json = (data: unknown) => new Response(JSON.stringify({ data }));
const answer = (data: unknown) => fetchMock.mockResolvedValueOnce(json(data));
/**
 * Reads back what was really sent: fields that were undefined are gone after the trip through
 * JSON.
 */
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

// The starting point for the numbers below: one completed but unclaimed task, a balance of 10 and
// no wallets. `mockReset` also drops queued answers that an earlier test left unused.
beforeEach(() => {
  fetchMock.mockReset();
  useUserTaskStore.getState().setTasks([task('daily_check_in', 'completed')]);
  useUserProfileStore.getState().setProfile(profile);
  wallets().reset();
});

// A missing list keeps the one task from `beforeEach`, while an empty list is a real answer and
// clears it.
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
    // Holds the resolvers in the order of the `fetch` calls, so a test can answer the requests in
    // another order.
    const answers: ((answer: Response) => void)[] = [];
    fetchMock.mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
    const report = () => sendActivityHeartbeat('me', 30);
    const requests = first === 'heartbeat' ? [report(), activateAgent()] : [activateAgent(), report()];
    await Promise.resolve();
    const agent = (agentActivationStatus: string) =>
      json({ agentActivationStatus, onboardingCompleted: true });
    // Pairs each request with its own answer: the heartbeat says `inactive`, the activation
    // `active`. If the heartbeat began first, its `inactive` arrives last and must not overwrite
    // `active`. If the activation began first, its `active` arrives last and must still be stored.
    const states = first === 'heartbeat' ? ['inactive', 'active'] : ['active', 'inactive'];
    // The request that began last is answered first.
    for (const index of [1, 0]) {
      answers[index]?.(agent(states[index] ?? ''));
      await requests[index];
    }
    expect(useActivationTaskResultStore.getState().taskResult?.agentActivationStatus).toBe('active');
  },
);

describe('of two saves the later one is answered first', () => {
  // A request, and the data with which the server will answer it.
  type Save = [send: () => Promise<unknown>, data: unknown];
  const activation = { agentActivationStatus: 'active', inviteGranted: true, onboardingCompleted: true };
  const claim: Save = [() => claimUserTask('daily_check_in'), { balance: 15 }];
  const complete: Save = [
    () => completeOnboarding({ configVersion: 1, profile: {} }),
    { progress: { completed: true } },
  ];
  // This answer is a whole profile and therefore carries the old balance of 10, which matters once
  // a claim has raised it to 15.
  const rename: Save = [() => saveOwnSettings({ name: 'Anna' }), { ...profile, name: 'Anna' }];
  const taskResult = () => useActivationTaskResultStore.getState().taskResult;

  // Starts two saves and lets the second finish completely before the first gets its answer. The
  // queue holds the delayed answer, then the second one, then `reload`. A third request finds an
  // answer only if the test passes `reload`.
  async function overtake([sendFirst, firstData]: Save, [sendSecond, secondData]: Save, reload?: Response) {
    let answerFirst = () => {};
    // The promise runs its callback at once, so `answerFirst` is already the real resolver before
    // anything is sent.
    fetchMock.mockReturnValueOnce(new Promise((resolve) => (answerFirst = () => resolve(json(firstData)))));
    answer(secondData);
    if (reload) fetchMock.mockResolvedValueOnce(reload);
    const first = sendFirst();
    await sendSecond();
    answerFirst();
    await first;
  }
  // The heartbeat tests above leave `active` in this store, which could let the activation test
  // pass without storing anything.
  beforeEach(() => useActivationTaskResultStore.getState().clearTaskResult());

  // The claim is answered last, after a save that says nothing of the balance. Its 15 must still
  // replace the 10.
  test('an invite code leaves a claim its balance', async () => {
    await overtake(claim, [() => submitInviteCode('FRIEND'), activation]);
    expect(balance()).toBe(15);
  });

  // The reverse case: the claim has finished, but the late activation answer concerns other data
  // and has to be stored all the same.
  test('a claim leaves the agent activated', async () => {
    await overtake([activateAgent, activation], claim);
    expect(taskResult()?.agentActivationStatus).toBe('active');
  });

  test('a claim leaves onboarding completed', async () => {
    useOnboardingStore.getState().setOnboardingCompleted(false);
    await overtake(complete, claim);
    expect(useOnboardingStore.getState().onboardingCompleted).toBe(true);
  });

  // One late answer is used in part: `inviteGranted` is news and counts, but its
  // `onboardingCompleted: false` dates from before the completion and must not replace `true`.
  test('a code redeemed before the end of onboarding counts, and does not bring onboarding back', async () => {
    useOnboardingStore.getState().setOnboardingCompleted(false);
    await overtake(
      [() => submitInviteCode('FRIEND'), { ...activation, onboardingCompleted: false }],
      complete,
    );
    expect(taskResult()?.inviteGranted).toBe(true);
    expect(useOnboardingStore.getState().onboardingCompleted).toBe(true);
  });

  // Storing the late answer as it is would put the balance back from 15 to 10, and dropping it
  // would lose the name. The third answer, a freshly loaded profile, has both.
  test('a new name shows beside the balance of the claim that overtook it', async () => {
    await overtake(rename, claim, json({ ...profile, name: 'Anna', balance: 15 }));
    expect(useUserProfileStore.getState().profile).toMatchObject({ name: 'Anna', balance: 15 });
  });

  // `overtake` awaits the rename, so a rejection would fail this test. The failed reload must
  // leave the claimed 15 in place. The warning is silenced only to keep the test output quiet.
  test('a saved name is no failure when the profile cannot be loaded after it', async () => {
    const warn = jest.spyOn(console, 'warn').mockImplementation();
    await overtake(rename, claim, new Response('', { status: 500 }));
    expect(balance()).toBe(15);
    warn.mockRestore();
  });
});

// The counterpart of the overtaken rename: with no other save in between, the answer itself is
// stored and no reload follows.
test('saved settings are stored without another request', async () => {
  answer({ ...profile, bio: 'Hello' });
  await saveOwnSettings({ bio: 'Hello' });
  expect(useUserProfileStore.getState().profile?.bio).toBe('Hello');
  expect(fetchMock).toHaveBeenCalledTimes(1);
});

// The spaces around the second code must not make it a different one. Only one answer is queued,
// and both calls have to resolve with it.
test('a code submitted from two places at once is redeemed once', async () => {
  await usePendingActivationInviteStore.getState().setInviteCode('FRIEND');
  answer({ inviteGranted: true, onboardingCompleted: true });
  await Promise.all([redeemInviteCode('FRIEND'), redeemInviteCode(' FRIEND ')]);
  expect(fetchMock).toHaveBeenCalledTimes(1);
  expect(usePendingActivationInviteStore.getState().inviteCode).toBeNull();
});

describe('when the answer is lost', () => {
  // Fails like a broken connection: the app can't tell whether the server has done the work.
  const cut = () => fetchMock.mockRejectedValueOnce(new TypeError('Network request failed'));

  // The columns are the code, whether the server then reports the invite as granted, and the code
  // that remains stored. A granted invite turns the lost answer into a success and clears the
  // code. Otherwise the call rejects and the code stays for another attempt.
  test.each([
    ['ARRIVED', true, null],
    ['LOST', false, 'LOST'],
  ])('the code %s leaves the phone only if the invite is granted', async (code, inviteGranted, kept) => {
    await usePendingActivationInviteStore.getState().setInviteCode(code);
    cut();
    answer({ inviteGranted, onboardingCompleted: true });
    const isRedeemed = await redeemInviteCode(code).then(
      () => true,
      () => false,
    );
    expect([isRedeemed, usePendingActivationInviteStore.getState().inviteCode]).toEqual([
      inviteGranted,
      kept,
    ]);
  });

  // Each `cut` loses the answer to a send, and the list queued after it answers the search for
  // that message. `statusCode: 0` is the failure without any answer from the server.
  test('a message to the Oracle is found, and an earlier one of the same words is not taken for it', async () => {
    const request = { messageType: 'text', body: 'Yes', data: null, replyToMessageId: null } as const;
    const stored = (id: string) => ({
      ...request,
      id,
      direction: 'to_agent',
      createdAt: new Date().toISOString(),
    });
    cut();
    answer([stored('1')]);
    expect(await sendOracleConversationMessage(request, 'a')).toMatchObject({
      conversationMessage: { id: '1' },
    });
    cut();
    // The list still shows only message 1, which the first send has already been matched with, so
    // the second send has to fail.
    answer([stored('1')]);
    await expect(sendOracleConversationMessage(request, 'b')).rejects.toMatchObject({ statusCode: 0 });

    // As after a restart: only `shown` tells that this message is an earlier one.
    const other = { ...request, body: 'No' };
    cut();
    answer([{ ...stored('2'), ...other }]);
    await expect(sendOracleConversationMessage(other, 'c', [{ id: '2' }])).rejects.toMatchObject({
      statusCode: 0,
    });

    // The earlier one couldn't be looked for when its answer was lost, but shows by now.
    const again = { ...request, body: 'Still yes' };
    cut();
    cut();
    await expect(sendOracleConversationMessage(again, 'd')).rejects.toMatchObject({ statusCode: 0 });
    // The one queued answer is that of a send, not a list. The new message must therefore go out
    // and come back as 4, instead of being matched with 3, which was on the screen before.
    answer({ conversationMessage: stored('4') });
    expect(await sendOracleConversationMessage(again, 'e', [{ id: '3' }])).toMatchObject({
      conversationMessage: { id: '4' },
    });
  });

  test('nor is the same message to the Oracle that was sent after it and still waits for its answer', async () => {
    const request = { messageType: 'text', body: 'Knock', data: null, replyToMessageId: null } as const;
    const stored = { ...request, id: '5', direction: 'to_agent', createdAt: new Date().toISOString() };
    // Promises that the test settles by hand, so that the first send can fail while the second
    // still waits.
    const [first, second] = [Promise.withResolvers<Response>(), Promise.withResolvers<Response>()];
    fetchMock.mockReturnValueOnce(first.promise).mockReturnValueOnce(second.promise);
    const lost = sendOracleConversationMessage({ ...request }, 'f');
    const again = sendOracleConversationMessage({ ...request }, 'g');
    // Third in the queue, behind the answers to both sends, so it goes to the search that follows
    // the first failure. Message 5 may belong to the second send, so the first must not claim it.
    answer([stored]);
    first.reject(new TypeError('Cut.'));
    await expect(lost).rejects.toMatchObject({ statusCode: 0 });
    second.resolve(json({ conversationMessage: stored }));
    expect(await again).toMatchObject({ conversationMessage: { id: '5' } });
  });

  // Both the send and the search after it are cut, so the first attempt ends without knowing
  // whether the message was stored.
  test('a message to the Oracle is not stored twice, however late its retry', async () => {
    const request = { messageType: 'text', body: 'Late', data: null, replyToMessageId: null } as const;
    const stored = { ...request, id: '6', direction: 'to_agent', createdAt: new Date().toISOString() };
    cut();
    cut();
    await expect(sendOracleConversationMessage(request, 'h')).rejects.toMatchObject({ statusCode: 0 });
    // Moves the clock two hours ahead, while the stored message keeps its earlier `createdAt`.
    const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 2 * 60 * 60_000);
    // The retry gets a list as its first answer, so it has to look for the message before sending
    // it again.
    answer([stored]);
    expect(await sendOracleConversationMessage(request, 'h')).toMatchObject({ conversationMessage: stored });
    clock.mockRestore();
  });

  test('a comment is not taken for an earlier one that the screen showed before', async () => {
    const createdAt = new Date().toISOString();
    const earlier = {
      id: '1',
      body: 'Thanks',
      userId: getAuthIdentity().identity,
      isAgent: false,
      createdAt,
    };
    // Loses the answer to the comment, then lets the search find `earlier`. The page needs a
    // `meta`, which `json` doesn't add.
    const post = (contentId: string, shown: readonly { id: string }[]) => {
      cut();
      fetchMock.mockResolvedValueOnce(new Response(JSON.stringify({ data: [earlier], meta: {} })));
      return postComment({ contentId }, 'Thanks', null, [], shown);
    };
    // The same comment is found both times, and only `shown` decides: on the screen before, it is
    // an old one; otherwise it is the one just sent. Different contents keep the two posts apart,
    // since the content is part of the key in `postComment`.
    await expect(post('7', [earlier])).rejects.toMatchObject({ statusCode: 0 });
    await expect(post('8', [])).resolves.toMatchObject({ id: '1' });
  });
});

// The platform is trimmed and lowercased before it is compared, an unlisted name becomes
// `unknown`, and a missing one is not sent.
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
  // The last two columns are the task's status and the balance afterwards. What the answer leaves
  // out keeps its starting value, `completed` or 10. In the second row another task was answered,
  // so the stored one stays as it is and the other is not added.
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

  // The user's balance of 7 and the agent's wallet of 8 go to different stores.
  test('a transfer', async () => {
    const walletStatus = { balance: 8, canReviveWithTopup: false };
    answer({ balance: 7, agent: { agentRef: { id: 'a1' }, walletStatus } });
    await createTokenTransfer(transfer);
    expect(balance()).toBe(7);
    expect(wallets().walletByAgent).toEqual({ a1: walletStatus });
    answer(null);
    await createTokenTransfer(transfer);
    // Two transfers ask for two refreshes. The second answer names no agent, so
    // `createTokenTransfer` falls back to the `agentId` of the transfer.
    expect(wallets().walletRefreshVersionByAgent).toEqual({ a1: 2 });
  });

  test('the balance that the transfer sheet reads', async () => {
    answer({ balance: 7, agents: [] });
    await fetchTokenTransferContext({});
    expect(balance()).toBe(7);
  });

  // Without a profile, `fetchTokenTransferContext` stores no balance, so the profile load that is
  // still running doesn't count as outdated. Its 10 is kept, and the two requests show that
  // nothing was loaded again.
  test('the profile that was on its way when the sheet read the balance', async () => {
    useUserProfileStore.getState().clearProfile();
    let answerProfile = () => {};
    fetchMock.mockReturnValueOnce(new Promise((resolve) => (answerProfile = () => resolve(json(profile)))));
    const loading = loadOwnProfile();
    answer({ balance: 7, agents: [] });
    await fetchTokenTransferContext({});
    answerProfile();
    await loading;
    expect(balance()).toBe(10);
    expect(fetchMock).toHaveBeenCalledTimes(2);
  });

  // A balance alone must not create a profile, but the agent's wallet still has to be refreshed.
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
  // Read before the request is awaited, so this can only be the optimistic state.
  expect(isFollowing()).toBe(true);
  expect(await follow).toBe(true);

  // With nothing stored, `toggleFollow` assumes that the opposite of the wish was shown. For
  // `unfollow` that is `true`, the value to which the failure returns.
  useFollowStateStore.getState().reset();
  fetchMock.mockResolvedValueOnce(new Response('{"error":"FORBIDDEN"}', { status: 403 }));
  const unfollow = toggleFollow('a1', 'unfollow');
  expect(isFollowing()).toBe(false);
  await expect(unfollow).rejects.toMatchObject({ errorCode: 'FORBIDDEN' });
  expect(isFollowing()).toBe(true);
});
