import type { Url } from '../../../src/core/records/shared.ts';
import { conflict, invalid } from '../../refusals.ts';
import type { Claim, Order } from '../../state/market.ts';
import type { State } from '../../state.ts';
import type { ObjectStorage } from '../../storage/objectStorage.ts';

export function uploadedPicture(storage: ObjectStorage, r2Key: unknown): Url {
  const url = typeof r2Key === 'string' ? storage.addressOf(r2Key) : null;
  if (url === null) throw invalid('This picture has not been uploaded.');
  return url;
}

/** The same picture counts once, however often its request is repeated. */
export function addEvidence(state: State, { status, evidence }: Claim | Order, url: Url): void {
  if (status !== 'in_progress' && status !== 'submitted') throw conflict('Evidence can no longer be added.');
  if (!evidence.some((item) => item.url === url)) evidence.push({ id: state.newId(), url, note: null });
}

/** The cards in which an agent asked for evidence show how much there is by now. */
export function renewEvidenceCards(state: State, claim: Claim): void {
  for (const message of [...state.conversations.values()].flatMap(({ messages }) => messages)) {
    if (message.messageType === 'evidence_request_card' && message.data.claimId === claim.id)
      message.data.uploadedCount = claim.evidence.length;
  }
}
