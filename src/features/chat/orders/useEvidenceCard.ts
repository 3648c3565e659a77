import { attachEvidence } from '@/core/api/bountyEvidence';
import { isUnconfirmed } from '@/core/api/request/writeOnce';
import { pickMaterial } from '@/core/api/upload/material';
import { useCommand } from '@/core/commands/commands';
import type { BountyEvidenceRequestData } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import { createKeptState } from '@/core/session/keptState';
import { useTranslation } from '@/i18n/i18n';
import { useFollowThrough } from '@/navigation/useFollowThrough';
import { showAlert } from '@/platform/screens/alert';

/** The whole count and not what this card added: a record that is read again may hold those pieces already. */
const useUploads = createKeptState({ knownCount: 0, isUploading: false });

export function useEvidenceCard(messageId: Id, data: BountyEvidenceRequestData, agentId: Id | undefined) {
  const { t } = useTranslation('chat');
  const { followThrough, isLeft } = useFollowThrough();
  const [{ knownCount, isUploading }, change] = useUploads(messageId);
  const count = Math.max(data.uploadedCount, knownCount);
  const required = Math.max(data.requiredCount, 1);

  const upload = useCommand(
    async () => {
      if (!agentId) return;
      // The phone may have to download the picture first.
      change({ isUploading: true });
      const file = await pickMaterial('image').catch(() => null);
      if (!file) return change({ isUploading: false });
      const failedText = t('chat.evidenceRequest.uploadFailed');
      const attached = attachEvidence({ kind: 'claim', id: data.claimId }, agentId, file);
      await followThrough(attached, failedText).then(
        (evidence) => change({ knownCount: evidence?.length ?? count + 1 }),
        (error: unknown) => isLeft() || showAlert(isUnconfirmed(error) ? error.msg : failedText),
      );
      change({ isUploading: false });
    },
    { key: () => messageId },
  );

  return { count, required, isDone: count >= required, isUploading, upload: () => void upload() };
}
