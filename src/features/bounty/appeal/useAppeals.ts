import { useState } from 'react';
import { listBountyAppeals } from '@/core/api/bounty';
import { getData } from '@/core/api/loadState';
import { useLoad } from '@/core/lists/useLoad';
import type { BountyOrder } from '@/core/records/bounty';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { appealRowOf } from './appealRules';

/** Where an order's appeal stands. A list that fails to load counts as empty. */
export function useAppeals({ id, canAppeal }: BountyOrder) {
  const { result, reload } = useLoad({ key: `appeals:${id}`, load: () => listBountyAppeals(id) });
  // As the order is: one that has been appealed offers no other, and only this list tells why.
  useOnFocusReturn(() => void reload());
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
