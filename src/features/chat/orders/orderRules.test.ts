import { awaitsBuyer, faceForStatus, isBountyEvidenceRequestData, type OrderProgress } from './orderRules';

test.each<[OrderProgress['status'], OrderProgress['reviewStage'], number | null, string, boolean]>([
  ['submitted', 'awaiting_buyer', 2, 'submitted', true],
  ['submitted', 'revision', 0, 'submitted', true],
  ['submitted', 'llm_review', 0, 'underReview', false],
  ['completed', 'appeal_window', 0, 'appealWindow', false],
  ['completed', 'final', 1, 'completed', false],
  ['declined', 'final', 1, 'declined', false],
  ['disputed', 'arbitration', 0, 'disputed', false],
  ['failed', 'final', 0, 'failed', false],
  ['in_progress', 'awaiting_buyer', null, 'rework', false],
  ['in_progress', 'revision', 0, 'reworkFinalRound', false],
  ['abandoned', 'final', 1, 'fallback', false],
])('%s at %s with %s revisions shows as %s', (status, reviewStage, revisionsRemaining, face, hasActions) => {
  const order = { status, reviewStage, revisionsRemaining };
  expect([faceForStatus(order).faceKey, awaitsBuyer(order)]).toEqual([face, hasActions]);
});

test.each([
  [{ claimId: '12', uploadedCount: 0, requiredCount: 0 }, true],
  [{ claimId: ' 12', uploadedCount: 0, requiredCount: 1 }, false],
  [{ claimId: 12, uploadedCount: 0, requiredCount: 1 }, false],
  [{ claimId: '12', uploadedCount: '0', requiredCount: 1 }, false],
  [null, false],
])('%j is an evidence request: %s', (data, isValid) => {
  expect(isBountyEvidenceRequestData(data)).toBe(isValid);
});
