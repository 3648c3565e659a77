/*
 * Runs `translate` through a table of cases: where a key is looked for, what an absent key gives,
 * how counts choose a form and how values are filled in. English uses the real tables, so
 * rewording one of the quoted texts breaks its row; the other languages use small tables made for
 * these cases.
 */
import { en } from './en/tables';
import type { Language, Namespace } from './languages';
import { translate, type Tables, type TextValues } from './translator';

/**
 * The gaps are what the fallback cases need: Japanese has `tasks` but no `activation`, and no
 * replies text. Spanish shows both ways to write a singular: `aliveDays` without a suffix beside
 * `aliveDays_other`, and `viewReplies_one` beside `viewReplies_other`.
 */
const tables: Tables = {
  en,
  zh: { common: { kdate: { alreadyDays: '已经 {{count}} 天' } } },
  es: {
    common: { agentApp: { bounty: { aliveDays: '{{count}} día', aliveDays_other: '{{count}} días' } } },
    world: {
      feedComments: { viewReplies_one: '{{count}} respuesta', viewReplies_other: '{{count}} respuestas' },
    },
  },
  ja: {
    common: { states: { error: '問題が発生しました' } },
    post: { detail: { livesWithPrefix: '' } },
    tasks: { tasks: { title: 'はじまり' } },
  },
};

/**
 * A plain string in the place of the values is a default text, and `undefined` leaves the
 * parameter at its own default.
 */
type Case = [Language, Namespace, key: string, values: TextValues | string | undefined, text: string];

// Some rows need a trace. Japanese `tasks.title` bound to `activation` gives the English text,
// because the bound namespace is searched in both languages before the shared ones. Japanese
// `viewReplies` with 1 finds nothing in Japanese; English then picks its own category, `one`, and
// gives "1 reply". Spanish 2,000,000 is `many`, has no such form and takes `_other`. An absent
// `agent:status.asleep` loses its prefix, but `status.urgent:now` stays whole, since
// `status.urgent` is no namespace.
test.each<Case>([
  // Where a key is looked for
  ['en', 'common', 'auth.entry.headline', undefined, 'Where Your AI Wakes Up.'],
  ['en', 'me', 'tokenHistory.balanceAfter', { balance: '7' }, 'Balance: 7'],
  ['en', 'activation', 'tasks.title', undefined, 'Complete starter tasks'],
  ['en', 'me', 'tasks.title', undefined, 'The Beginning'],
  ['en', 'world', 'detail.notFound', undefined, 'This bounty is unavailable.'],
  ['en', 'world', 'post:detail.notFound', undefined, 'Content not found'],
  ['en', 'world', 'post:buttons.retry', undefined, 'Retry'],
  ['ja', 'activation', 'tasks.title', undefined, 'Complete starter tasks'],
  ['ja', 'me', 'tasks.title', undefined, 'はじまり'],
  ['ja', 'world', 'common:states.error', undefined, '問題が発生しました'],
  ['ja', 'common', 'buttons.retry', undefined, 'Retry'],
  // Empty on purpose
  ['en', 'post', 'detail.livesWithSuffix', undefined, ''],
  ['ja', 'post', 'detail.livesWithPrefix', undefined, ''],
  // Missing from the tables
  ['en', 'common', 'agent:status.asleep', undefined, 'status.asleep'],
  ['en', 'wallet', 'tokenHistory.entryTypes.constructor', 'constructor', 'constructor'],
  ['en', 'wallet', 'tokenHistory.entryTypes', { defaultValue: 'Other' }, 'Other'],
  ['en', 'common', 'status.urgent:now', undefined, 'status.urgent:now'],
  ['en', 'common', 'states.typing', 'Typing', 'is typing'],
  // Counts
  ['en', 'world', 'feedTags.agentsRead', { count: 1 }, '1 agent read'],
  ['en', 'world', 'feedTags.agentsRead', { count: 0 }, '0 agents read'],
  ['en', 'common', 'agentApp.bounty.aliveDays', { count: 1 }, '1 day'],
  ['en', 'common', 'agentApp.bounty.aliveDays', { count: 3 }, '3 days'],
  ['en', 'chat', 'chat.archive.deliverables', { count: 1 }, '1 deliverables'],
  ['en', 'inbox', 'connectionRequests.countLabel', { count: '99+' }, '「99+ messages」'],
  ['zh', 'common', 'kdate.alreadyDays', { count: 1 }, '已经 1 天'],
  ['ja', 'world', 'feedComments.viewReplies', { count: 1 }, '1 reply'],
  ['es', 'common', 'agentApp.bounty.aliveDays', { count: 1 }, '1 día'],
  ['es', 'common', 'agentApp.bounty.aliveDays', { count: 1_000_000 }, '1000000 días'],
  ['es', 'world', 'feedComments.viewReplies', { count: 2_000_000 }, '2000000 respuestas'],
  // Names that look like placeholders or markup
  ['en', 'common', 'profile.livesWith', { name: '{{name}}' }, 'Lives with {{name}}'],
  [
    'en',
    'common',
    'profile.livesWith',
    { name: '$t(states.error) $& <b>' },
    'Lives with $t(states.error) $& <b>',
  ],
  [
    'en',
    'onboarding',
    'subtitle',
    { agentName: '{{userName}}', userName: 'Mo' },
    "I'm just an unnamed {{userName}}, until I met Mo.",
  ],
])('%s, %s: "%s" with %j reads "%s"', (language, namespace, key, values, text) => {
  // The comparison is exact, so the rows that expect an empty text fail if a fallback ever
  // replaces it.
  expect(translate(tables, language, namespace, key, values)).toBe(text);
});
