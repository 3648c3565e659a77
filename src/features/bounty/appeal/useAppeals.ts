import { useState } from 'react';
import { listBountyAppeals } from '@/core/api/bounty';
import { getData } from '@/core/api/loadState';
import { useLoad } from '@/core/lists/useLoad';
import type { BountyOrder } from '@/core/records/bounty';
import { useOnLateWrite } from '@/navigation/useFollowThrough';
import { appealRowOf } from './appealRules';

/** Where an order's appeal stands. A list that fails to load counts as empty. */
export function useAppeals({ id, canAppeal }: BountyOrder) {
  const { result, reload } = useLoad({ key: `appeals:${id}`, load: () => listBountyAppeals(id) });
  useOnLateWrite(() => void reload());
  const [hasFiled, setHasFiled] = useState(false);
  const listed = getData(result) ?? [];
  // An appeal that was just filed shows at once, whatever becomes of the reload.
  const appeals = hasFiled && listed.length === 0 ? [{ status: 'pending' as const }] : listed;
  return {
    row: appealRowOf(appeals, canAppeal && result.kind !== 'loading'),
    reload,
    showFiled: () => {
      setHasFiled(true);
      void reload();
    },
  };
}
