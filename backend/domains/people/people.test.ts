/*
 * Follows three people through rewards, activation, onboarding, the gate, deletion and the change
 * of day. One server and its clock serve all the tests, and later ones build on what earlier ones
 * left: Ben's balance is still 0 when the gate grants him tokens, and Cleo is deleted only after
 * her activation. Moving or leaving out a test can therefore change the numbers in others.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Device, Person } from '../../testing/clients.ts';
import { testServer } from '../../testing/server.ts';

const server = await testServer();
const ada = await Person.signedIn(server.url, 'ada@example.test');
const ben = await Person.signedIn(server.url, 'ben@example.test');
const cleo = await Person.signedIn(server.url, 'cleo@example.test');

test('a claimed reward is booked once: on the balance and in the history', async () => {
  // Ada starts from 1250, and the reward of 100 makes 1350.
  const claimed = await ada.call('POST users/me/tasks/complete_3_day_streak/claim');
  assert.deepEqual([claimed.at('data.task.status'), claimed.at('data.balance')], ['claimed', 1350]);
  const again = await ada.call('POST users/me/tasks/complete_3_day_streak/claim');
  assert.deepEqual([again.status, again.at('error.code')], [409, 'CONFLICT']);
  // This task is not finished yet, which is refused with the same code as a second claim.
  const undone = await ada.call('POST users/me/tasks/follow_5_kestlings/claim');
  assert.equal(undone.at('error.code'), 'CONFLICT');

  assert.equal((await ada.call('GET users/me/profile')).at('data.balance'), 1350);
  const history = await ada.call('GET users/me/token-history?limit=2');
  // The history lists the newest entry first. The entry after it must end at 1250, the balance
  // before the reward, which shows that the refused claims booked nothing.
  assert.deepEqual(
    ['entryType', 'amount', 'balanceAfter'].map((field) => history.at(`data.items.0.${field}`)),
    ['user_task_reward', 100, 1350],
  );
  assert.equal(history.at('data.items.1.balanceAfter'), 1250);
});

test('time spent here, or an invitation, leads to an active agent', async () => {
  const tooEarly = await cleo.call('POST users/me/agent-activation');
  assert.equal(tooEarly.at('error.code'), 'ACTIVATION_NOT_ELIGIBLE');
  const unknown = await cleo.call('POST users/me/activation-invite', { inviteCode: 'NOBODY' });
  assert.equal(unknown.at('error.code'), 'ACTIVATION_INVALID_INVITE');

  // Placed 40 seconds short of the 18,000 needed. The first heartbeat of 30 reaches 17,990, which
  // is not enough; the second reaches 18,020.
  server.controls.set({ record: 'user', id: cleo.id, fields: { activeSeconds: 17_960 } });
  const heartbeat = () =>
    cleo.call('POST users/me/activity-heartbeats', { surface: 'world', activeSeconds: 30 });
  assert.equal((await heartbeat()).at('data.activationEligible'), false);
  const reached = await heartbeat();
  // 18,020 seconds are slightly more than the target, but the progress must stop at 1.
  assert.deepEqual(
    [reached.at('data.activationEligible'), reached.at('data.agentCakeDayProgress')],
    [true, 1],
  );
  const activated = await cleo.call('POST users/me/agent-activation');
  assert.equal(activated.at('data.agentActivationStatus'), 'active');

  // Ben is eligible through the code alone, without the hours that Cleo needed.
  const invited = await ben.call('POST users/me/activation-invite', { inviteCode: 'WELCOME1' });
  assert.deepEqual([invited.at('data.inviteGranted'), invited.at('data.activationEligible')], [true, true]);
});

test('who has answered the questions counts as onboarded everywhere', async () => {
  const session = await ben.call('GET users/me/onboarding');
  // The name has spaces around it, and the balance is no question at all. Further down, the name
  // must come back trimmed and the balance must still be 0.
  const answers = { name: ' Ben ', avatarUrl: null, gender: 'male', birthDate: '1999-12-31', balance: 9999 };
  const complete = (configVersion: unknown) =>
    ben.call('POST users/me/onboarding/complete', { configVersion, profile: answers });
  // An unknown version is refused, and the same answers then pass with the version that the
  // session gave.
  assert.equal((await complete('another')).at('error.code'), 'CONFLICT');
  const completed = await complete(session.at('data.config.version'));
  assert.deepEqual(
    [
      'progress.completed',
      'profile.onboardingCompleted',
      'profile.name',
      'profile.gender',
      'profile.balance',
    ].map((field) => completed.at(`data.${field}`)),
    [true, true, 'Ben', 'male', 0],
  );

  // The profile, the activation summary and the sign-in session each report onboarding in a shape
  // of their own, so all three are asked.
  assert.equal((await ben.call('GET users/me/profile')).at('data.onboardingCompleted'), true);
  const activation = await ben.call('GET users/me/activation-eligibility');
  assert.equal(activation.at('data.onboardingCompleted'), true);
  const signedIn = await new Device(server.url).enterCode('ben@example.test');
  assert.equal(signedIn.at('client.sessions.0.user.public_metadata.onboarding.completed'), true);
});

test('the third answer at the gate brings an agent, which moves in when its person comes through', async () => {
  const say = (body: string) =>
    ben.call('POST users/me/oracle/conversation/messages', { messageType: 'text', body });
  const home = async () => (await ben.call('GET home/entry-agent')).at('data.id');
  await say('Somebody kind');
  await say('It hums');
  // Two answers bring no verdict yet; the third does.
  assert.equal((await ben.call('GET users/me/oracle/conversation')).at('latestChallengeResult'), null);
  await say('For being late. SSR, please');

  const verdict = (await ben.call('GET users/me/oracle/conversation')).at('latestChallengeResult');
  assert.partialDeepStrictEqual(verdict, { data: { passed: true, rarity: 'SSR', initialTokenGrant: 800 } });
  assert.equal((await ben.call('GET users/me/profile')).at('data.balance'), 800);
  // The agent exists after the verdict, but home still shows 1000. Only the click on the verdict
  // card moves the new agent in.
  assert.equal(await home(), '1000');
  const agentId = (await ben.call('GET home/agents/latest')).at('data.id');
  await ben.call(`POST home/agents/${agentId}/passed-verdict-card/click`);
  assert.equal(await home(), agentId);
  // Ada uses the same path for Ben's agent and is refused, as only its owner may do this.
  const others = await ada.call(`POST home/agents/${agentId}/passed-verdict-card/click`);
  assert.equal(others.at('error.code'), 'AGENT_NOT_OWNED');
});

test('a closed gate opens again after a while', async () => {
  const say = (body: string) =>
    ben.call('POST users/me/oracle/conversation/messages', { messageType: 'text', body });
  // The third answer is the one judged, and this one brings a refusal. The message after it meets
  // the closed gate and gets 429.
  for (const answer of ['A lamp', 'It shines', 'deny me']) await say(answer);
  const refused = await say('Please?');
  assert.deepEqual([refused.status, refused.at('error.code')], [429, 'oracle_cooldown_active']);
  const retry = async () =>
    (await ben.call('GET users/me/oracle/conversation')).at('latestChallengeResult.data.retryAvailable');
  assert.equal(await retry(), false);
  // The server's clock is moved on instead of waiting. The retry flag has to follow it without a
  // new message being sent.
  server.controls.clock({ advanceSeconds: 121 });
  assert.equal(await retry(), true);
  assert.equal((await say('A better lamp')).status, 200);
});

test('a deleted account leaves nothing behind', async () => {
  assert.equal((await cleo.call('DELETE users/me')).status, 200);
  // Cleo's old token must stop working, which gives 401, while others who look for her get
  // NOT_FOUND. Agent 1003 has to be gone as well.
  assert.equal((await cleo.call('GET users/me/profile')).status, 401);
  assert.equal((await ada.call(`GET users/${cleo.id}/profile`)).at('error.code'), 'NOT_FOUND');
  assert.equal((await ada.call('GET home/agents/1003')).at('error.code'), 'NOT_FOUND');
});

test('a new day starts the daily tasks anew, and no others', async () => {
  const statuses = async () => {
    const tasks = (await ben.call('GET users/me/tasks')).at('data');
    assert.ok(Array.isArray(tasks));
    return tasks.filter(({ status }) => status !== 'todo').map(({ type }) => type);
  };
  const before = await statuses();
  await ben.call('POST users/me/tasks/daily_check_in/claim');
  assert.ok((await statuses()).includes('daily_check_in'));
  // Two days, because the second round checks that a claim made after a reset is itself reset on
  // the day after.
  for (let day = 1; day <= 2; day++) {
    server.controls.clock({ advanceSeconds: 86_400 });
    assert.deepEqual(
      await statuses(),
      before.filter((type) => !type.startsWith('daily_')),
    );
    // Gives the next round something to reset.
    await ben.call('POST users/me/tasks/daily_check_in/claim');
  }
});
