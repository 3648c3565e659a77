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

/** What the pictures prove. */
export interface EvidenceTarget {
  kind: 'claim' | 'order';
  id: Id;
}

export const fetchEvidence = ({ kind, id }: EvidenceTarget): Promise<BountyEvidenceItem[]> =>
  kind === 'claim' ? fetchBountyClaimEvidence(id) : fetchBountyOrderEvidence(id);

/**
 * Uploads a picture as material of the agent and attaches it, once however often it is tried: it can't be taken back.
 * May give all the evidence that there is then.
 */
export function attachEvidence(
  target: EvidenceTarget,
  agentId: Id,
  file: PickedMaterialFile,
): Promise<BountyEvidenceItem[] | undefined> {
  const { kind, id } = target;
  // Each choice of the same picture makes a new copy of it, with another address.
  const key = ['evidence', kind, id, file.fileName, file.sizeBytes] as const;
  const add = kind === 'claim' ? addBountyClaimEvidence : addBountyOrderEvidence;
  // Whoever closes the page during a long upload may choose the picture again in a new one.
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
        // The server hands files out under an origin of its own choice.
        const isThis = ({ url }: BountyEvidenceItem) => nameOf(url) === nameOf(r2Key);
        return all.some(isThis) ? all : undefined;
      },
    });
  });
}

const nameOf = (address: string) => address.split('?')[0]?.split('/').pop();
