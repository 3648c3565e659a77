import { useState } from 'react';
import { attachEvidence, fetchEvidence, type EvidenceTarget } from '@/core/api/bountyEvidence';
import { getData } from '@/core/api/loadState';
import { failureText, isRefusal } from '@/core/api/request/errors';
import { pickMaterial, type PickedMaterialFile } from '@/core/api/upload/material';
import { useCommand } from '@/core/commands/commands';
import { useLoad } from '@/core/lists/useLoad';
import { useFollowThrough, useOnLateWrite } from '@/navigation/useFollowThrough';

interface EvidenceOptions {
  /** The agent whose material the picture becomes; throws what the user should read if there is none. */
  findAgentId: () => Promise<string>;
  /** For a failure that says nothing itself. */
  failedText: string;
}

/** The evidence of a claim or an order, as `BountyEvidenceSection` takes it. */
export function useEvidence(target: EvidenceTarget, { findAgentId, failedText }: EvidenceOptions) {
  const list = useLoad({ key: `${target.kind}:${target.id}`, load: () => fetchEvidence(target) });
  const { followThrough } = useFollowThrough();
  useOnLateWrite(() => void list.reload());
  const [failure, setFailure] = useState<{ text: string; count: number | undefined } | null>(null);
  const count = getData(list.result)?.length;

  const attach = async (file: PickedMaterialFile) => {
    const all = await attachEvidence(target, await findAgentId(), file);
    if (all) list.update(() => all);
    // The picture is attached, whatever becomes of this read.
    await list.reload();
  };
  const upload = useCommand(async () => {
    setFailure(null);
    const file = await pickMaterial('image').catch(() => null);
    if (!file) return;
    await followThrough(attach(file), failedText).catch((error: unknown) => {
      setFailure({ text: failureText(error, failedText), count });
      // Nobody may know yet whether the picture has arrived.
      if (!isRefusal(error)) void list.reload();
    });
  });

  return {
    evidence: list.result,
    onRetry: () => void list.retry(),
    reload: list.reload,
    uploading: upload.running.size > 0,
    // A picture that shows up after all has not failed.
    uploadError: failure && failure.count === count ? failure.text : null,
    onUpload: () => void upload(),
  };
}
