/*
 * Answers requests about a person's own account and shows a person's public profile to others.
 * Each handler finds the user in the shared state, changes that record in place where needed and
 * answers from it, so a reply already shows the change.
 */
import { operations } from '../../operations.ts';
import { invalid } from '../../refusals.ts';
import { languages } from '../../state/users.ts';
import { agentsOf, userOf } from '../lookups.ts';
import { refundUnfinishedWork } from '../market/review.ts';
import { agentRefOf, profileOf, publicProfileOf } from './personViews.ts';
import { changeProfile } from './profile.ts';

/** One's own profile and settings, and how others see a person. */
export const account = operations({
  'GET users/me/profile': ({ me, state }) => ({ data: profileOf(state, userOf(state, me)) }),

  'PATCH users/me/settings': ({ me, state, body }) => {
    const user = userOf(state, me);
    changeProfile(state, user, body);
    return { data: profileOf(state, user) };
  },

  'DELETE users/me': ({ me, state, live }) => {
    // The order matters: unfinished work is settled while the user still exists, then the account
    // goes, and last the open connections are closed.
    refundUnfinishedWork(state, me);
    state.deleteUser(me);
    live.disconnect({ user: me });
    return { data: null };
  },

  'PUT users/me/locale': ({ me, state, body }) => {
    // Searching the known languages, instead of taking the body's word, means that only a listed
    // value can be stored.
    const locale = languages.find((language) => language === body.locale);
    if (!locale) throw invalid('Kestova does not speak this language yet.');
    userOf(state, me).locale = locale;
    return { data: { locale } };
  },

  'GET users/{id}/profile': {
    guests: true,
    answer: ({ state, params }) => ({ data: publicProfileOf(state, userOf(state, params.id)) }),
  },

  'GET users/me/agents': ({ me, state }) => ({ data: agentsOf(state, me).map(agentRefOf) }),

  'POST users/me/appsflyer-attribution': ({ me, state, body }) => {
    userOf(state, me).attribution = body.appsflyer;
    return { data: null };
  },
});
