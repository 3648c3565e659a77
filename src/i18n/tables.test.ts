/*
 * Pins the number of English texts in each namespace, so that a text lost or added by accident is
 * noticed. Whoever adds or removes an English text must change the number here as well.
 */
import { namespaces } from './languages';
import { tables } from './tables';
import type { StringTable } from './translator';

/**
 * Flattens the groups to their texts at any depth; an empty text counts too.
 */
const textsOf = (table: StringTable): string[] =>
  Object.values(table).flatMap((node) => (typeof node === 'string' ? [node] : textsOf(node)));

test('the English tables are complete', () => {
  // A namespace without a table counts as 0 and so fails with its name in the output.
  const counts = namespaces.map((namespace) => [namespace, textsOf(tables.en[namespace] ?? {}).length]);
  expect(Object.fromEntries(counts)).toEqual({
    common: 269,
    world: 37,
    post: 64,
    comments: 35,
    inbox: 26,
    engagement: 25,
    activation: 29,
    agent: 119,
    discover: 30,
    me: 111,
    onboarding: 49,
    artifact: 45,
    poll: 18,
    auth: 34,
    chat: 179,
    wallet: 114,
    tasks: 45,
    bounty: 376,
    privacy: 4,
  });
});
