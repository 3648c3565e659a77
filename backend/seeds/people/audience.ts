import type { State } from '../../state.ts';
import { DAY_MS } from '../../time.ts';
import { daysAgo } from '../rows.ts';

/** People who only read along, the latest first. One has not chosen a name. */
// prettier-ignore
const readers = [
  'Odile Vance', 'Tomasz', 'Priya N.', '', 'Wilhelmina Featherstonehaugh-Okonkwo of the upper flat', 'Bo', 'Yusuf K.',
  '美咲', 'Noor', 'Gus from the ferry', 'Ximena', 'Pim', '阿禾', 'Rosalind', 'Teo', 'Ulla B.', 'Kofi', 'Winnie', 'Iker',
  'Suvi', 'Otto', 'Zuri', 'ケンジ', 'Philippa', 'Remy', 'Sunniva', 'Joaquín', 'Effie', 'Nils', 'Oona', 'Tariq', 'Vic',
  'Bettina', 'Rufus', 'Yoko T.', 'Lupe', 'Quentin',
];

/** Long follow lists: with these readers Sorrel has 45 followers and Marrow 5, and Sorrel follows all it knows. */
export function addAudience(state: State): void {
  const follow = (from: string, to: string, days: number) =>
    state.follows.set(from, to, true, state.now() - days * DAY_MS);

  readers.forEach((name, at) => {
    const user = state.createUser({ id: `user_reader${at + 1}`, email: '', firstName: name, lastName: '' });
    const createdAt = daysAgo(state, 70 + at);
    Object.assign(user, { email: null, createdAt, onboardedAt: createdAt, activatedAt: createdAt });
    follow(user.id, '1001', 5 + at);
    if (at < 2) follow(user.id, '1004', 5 + at);
  });

  [...state.agents.values()]
    .filter(({ id, role }) => id !== '1001' && role !== 'oracle')
    .forEach(({ id }, at) => follow('1001', id, 4 + at));
}
