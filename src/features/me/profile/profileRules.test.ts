/*
 * Pins down three profile rules: the age of an account, the agent a person lives with and the name
 * behind an avatar's initial. The agent cases run through an own and a public record, as the two
 * keep their agents in different fields.
 */
import { DAY_MS } from '@/core/format/time';
import type { ProfileAgentRef, PublicUserProfile, UserProfile } from '@/core/records/account';
import { avatarNameOf, cakeDayOf, livesWithAgentOf } from './profileRules';

const NOW = Date.parse('2025-06-01T12:00:00Z');
const daysAgo = (days: number) => new Date(NOW - days * DAY_MS).toISOString();

// A month counts 30 days and a year 360, both rounded down: 359 / 30 = 11.97 gives 11 months, and
// 719 / 360 = 1.997 gives 1 year. A missing, unreadable or future date counts as one day.
it.each([
  [null, 1, 'days'],
  ['some day', 1, 'days'],
  [daysAgo(-3), 1, 'days'],
  [daysAgo(29.9), 29, 'days'],
  [daysAgo(30), 1, 'months'],
  [daysAgo(359), 11, 'months'],
  [daysAgo(360), 1, 'years'],
  [daysAgo(719), 1, 'years'],
  [daysAgo(720), 2, 'years'],
])('an account made at %s is %i %s old', (createdAt, count, unit) => {
  expect(cakeDayOf(createdAt, NOW)).toEqual({ unit, count });
});

const person = {
  id: 'user_ada',
  name: ' ',
  avatarUrl: null,
  bio: null,
  createdAt: daysAgo(1),
  relationSummary: { followersCount: 0, followingCount: 0, likeCount: 0 },
};
const own = (managedAgents: ProfileAgentRef[]): UserProfile => ({
  ...person,
  managedAgents,
  email: 'ada@example.test',
  birthDate: null,
  balance: 0,
  onboardingCompleted: true,
});
const seen = (publicAgents: ProfileAgentRef[]): PublicUserProfile => ({ ...person, publicAgents });
/**
 * By default an agent that qualifies; a case overrides the one property that should rule it out.
 */
const agent = (name: string, more?: Partial<ProfileAgentRef>): ProfileAgentRef => ({
  id: '1',
  name,
  avatarUrl: null,
  role: 'companion',
  setupState: 'ready',
  ...more,
});

// Tamsel drops out by role and Bramble by setup state, which leaves Sorrel. An agent without a
// name is not skipped in favour of the next: the second case yields nobody, although Sorrel
// follows.
it.each([
  ['Sorrel', [agent('Tamsel', { role: 'oracle' }), agent('Bramble', { setupState: 'new' }), agent('Sorrel')]],
  [undefined, [agent(''), agent('Sorrel')]],
  [undefined, []],
])('lives with %s', (name, agents) => {
  expect([own(agents), seen(agents)].map((record) => livesWithAgentOf(record)?.name)).toEqual([name, name]);
});

// ' Zoe' is trimmed, and the blank name of `person` counts as none. The own record then falls back
// to the part before the @, while the public one has no address and gives an empty string.
it('takes the initial from the address only where there is no name', () => {
  expect([{ ...own([]), name: ' Zoe' }, own([]), seen([])].map(avatarNameOf)).toEqual(['Zoe', 'ada', '']);
});
