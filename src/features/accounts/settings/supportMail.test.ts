import { buildSupportMailto, managedAgentIds } from './supportMail';

const agents = (...ids: string[]) => ({
  managedAgents: ids.map((id) => ({ id, name: 'Nia', avatarUrl: null, role: 'oracle', setupState: 'ready' })),
});

test('the mail leaves room to write and tells support who writes from where', () => {
  const url = buildSupportMailto({
    email: 'help@kestova.example',
    subject: 'Help & more',
    metadata: { 'X-App-Version': '1.2.0', 'X-App-Channel': ' ', 'X-App-Platform': 'android' },
    userId: 'user_1',
    userName: ' Ada Ünal ',
    balance: 0,
    agentId: null,
  });

  expect(url).toMatch(/^mailto:help@kestova\.example\?subject=Help%20%26%20more&body=%0A%0A%0A-{20}%0A/);
  expect(new URL(url).searchParams.get('body')?.split('\n')).toEqual([
    ...['', '', '', '--------------------'],
    ...['X-App-Version: 1.2.0', 'X-App-Channel: Unknown', 'X-App-Platform: android'],
    ...['userId: user_1', 'userName: Ada Ünal', 'balance: 0', 'agentId: Unknown'],
  ]);
});

test.each([
  [null, 'Unknown'],
  [agents(), 'Unknown'],
  [agents(' '), 'Unknown'],
  [agents(' agent_1 ', '', 'agent_2'), 'agent_1, agent_2'],
])('the agents of %j read %j', (profile, text) => {
  expect(managedAgentIds(profile)).toBe(text);
});
