import { useState } from 'react';
import { failureText, isRefusal } from '@/core/api/request/errors';
import { pickMaterial, uploadPickedMaterial, type PickedMaterialFile } from '@/core/api/upload/material';
import { useCommand } from '@/core/commands/commands';
import { useLoad } from '@/core/lists/useLoad';
import type { BountyEvidenceItem } from '@/core/records/bounty';
import { useFollowThrough, useOnLateWrite } from '@/navigation/useFollowThrough';

interface EvidenceSource {
  /** Names the claim or the order. */
  key: string;
  load: () => Promise<BountyEvidenceItem[]>;
  /** Attaches an uploaded picture, and may answer the whole list. */
  add: (evidence: { r2Key: string }) => Promise<BountyEvidenceItem[] | undefined>;
  /** The agent whose material the picture becomes; throws what the user should read if there is none. */
  findAgentId: () => Promise<string>;
  /** For a failure that says nothing itself. */
  failedText: string;
}

/** The evidence of a claim or an order, as `BountyEvidenceSection` takes it. */
export function useEvidence({ key, load, add, findAgentId, failedText }: EvidenceSource) {
  const list = useLoad({ key, load });
  const { followThrough } = useFollowThrough();
  useOnLateWrite(() => void list.reload());
  const [uploadError, setUploadError] = useState<string | null>(null);

  const attach = useCommand(async (file: PickedMaterialFile) => {
    const agentId = await findAgentId();
    const { objectKey } = await uploadPickedMaterial({ agentId, file, onPreviewState: () => undefined });
    const all = await add({ r2Key: objectKey });
    if (all) list.update(() => all);
    // The picture is attached, whatever becomes of this read.
    await list.reload();
  });
  const upload = useCommand(async () => {
    setUploadError(null);
    const file = await pickMaterial('image').catch(() => null);
    if (!file) return;
    await followThrough(attach(file), failedText).catch((error: unknown) => {
      setUploadError(failureText(error, failedText));
      // Only the answer may have been lost, and an attached picture can't be taken back.
      if (!isRefusal(error)) void list.reload();
    });
  });

  return {
    evidence: list.result,
    onRetry: () => void list.retry(),
    uploading: attach.running.size > 0,
    uploadError,
    onUpload: () => void upload(),
  };
}
