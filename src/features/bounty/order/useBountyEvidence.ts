import { getBountyTask } from '@/core/api/bounty';
import { getData } from '@/core/api/loadState';
import { useLoad } from '@/core/lists/useLoad';
import type { BountyOrder } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { useEvidence } from '../claim/useEvidence';
import { isEvidenceRequired } from '../task/taskRules';
import { takesEvidence } from './orderRules';

/** The provider's evidence for an order. It shows once both it and the task, which may ask for it, are known. */
export function useBountyEvidence(order: BountyOrder, taskId: string) {
  const { t } = useTranslation('bounty');
  const { id, agentId } = order;
  const { result } = useLoad({ key: `task:${taskId}`, load: () => getBountyTask({ path: { taskId } }) });
  const evidence = useEvidence(
    { kind: 'order', id },
    {
      findAgentId: () => (agentId ? Promise.resolve(agentId) : Promise.reject(new Error())),
      failedText: t('orders.evidence.uploadFailed'),
    },
  );

  const task = getData(result);
  const items = getData(evidence.evidence);
  const evidenceRequired = task ? isEvidenceRequired(task) : false;
  return {
    ...evidence,
    visible: task && items ? evidenceRequired || items.length > 0 : false,
    evidenceRequired,
    canUpload: takesEvidence(order) && Boolean(agentId),
  };
}
