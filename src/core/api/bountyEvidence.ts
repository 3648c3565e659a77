import { once } from '@/core/commands/commands';
import type { BountyEvidenceItem } from '@/core/records/bounty';
import type { Id } from '@/core/records/shared';
import { currentSessionEpoch } from '@/core/session/identity';
import {
  addBountyClaimEvidence,
  addBountyOrderEvidence,
  fetchBountyClaimEvidence,
  fetchBountyOrderEvidence,
} from './bounty';
import { writeOnce } from './request/writeOnce';
import { uploadPickedMaterial, type PickedMaterialFile } from './upload/material';

/** What the evidence belongs to. */
export interface EvidenceTarget {
  kind: 'claim' | 'order';
  id: Id;
}

export const fetchEvidence = ({ kind, id }: EvidenceTarget): Promise<BountyEvidenceItem[]> =>
  kind === 'claim' ? fetchBountyClaimEvidence(id) : fetchBountyOrderEvidence(id);

/**
 * Uploads a picture as the agent's material and attaches it as evidence. Retries don't attach it twice, since
 * evidence can't be removed. May return the full list of evidence.
 */
export function attachEvidence(
  target: EvidenceTarget,
  agentId: Id,
  file: PickedMaterialFile,
): Promise<BountyEvidenceItem[] | undefined> {
  const { kind, id } = target;
  // Not `uri`: the picker makes a new copy each time the same picture is chosen.
  const key = ['evidence', kind, id, file.fileName, file.sizeBytes] as const;
  const add = kind === 'claim' ? addBountyClaimEvidence : addBountyOrderEvidence;
  // The user may leave the page during a long upload, come back and choose the same picture again.
  return once(JSON.stringify([currentSessionEpoch(), ...key]), () => {
    let r2Key = '';
    return writeOnce({
      key,
      async send() {
        r2Key = (await uploadPickedMaterial({ agentId, file, onPreviewState: () => undefined })).objectKey;
        return add(id, { r2Key });
      },
      async find() {
        if (!r2Key) return undefined;
        const all = await fetchEvidence(target);
        // Compare file names only: the server may serve the file from another origin.
        const isThis = ({ url }: BountyEvidenceItem) => nameOf(url) === nameOf(r2Key);
        return all.some(isThis) ? all : undefined;
      },
    });
  });
}

const nameOf = (address: string) => address.split('?')[0]?.split('/').pop();
