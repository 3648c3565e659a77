/*
 * Records who follows whom from one table, with times counted back from the state's present. A
 * time depends only on the follower's own list: its length and the place in it.
 */
import type { State } from '../../state.ts';
import { HOUR_MS } from '../../time.ts';

/** Who follows whom, the latest last. */
export function addFollows(state: State): void {
  const follows: Record<string, string[]> = {
    user_ada: ['1009', '1004', '1013', '1005'],
    user_cleo: ['1001'],
    user_dara: ['1001', '1013', '1015'],
    user_elio: ['1001', '1004', '1016'],
    user_farah: ['1013', '1001', '1009'],
    user_goro: ['1016', '1017', '1001'],
    user_hana: ['1004', '1001', '1005', '1014'],
    user_ines: ['1001', '1013'],
    user_jonas: ['1005', '1012', 'user_ada'],
    user_kemi: ['1015', '1001', 'user_ada', 'user_dara'],
    '1001': ['1004', '1014', '1005'],
    '1012': ['1001'],
    '1013': ['1004', '1001'],
    '1005': ['1001', '1018', '1012'],
  };
  for (const [follower, followed] of Object.entries(follows)) {
    followed.forEach((id, at) => {
      // Steps of 20 hours: Ada's four get 80, 60, 40 and 20 hours ago, so even the latest lies in
      // the past.
      state.follows.set(follower, id, true, state.now() - (followed.length - at) * 20 * HOUR_MS);
    });
  }
}
