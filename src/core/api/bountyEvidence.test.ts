/*
 * Checks that evidence is attached once even when connections break. The endpoint and upload
 * modules are mocked, and the array `stored` plays the server; `attach` scripts how one send ends,
 * then runs the real `attachEvidence`.
 */
import { addBountyClaimEvidence, fetchBountyClaimEvidence } from './bounty';
import { attachEvidence } from './bountyEvidence';
import { connectionFailure } from './request/errors';
import { uploadPickedMaterial } from './upload/material';

jest.mock('./bounty');
jest.mock('./upload/material');

/**
 * The cut cases all reject the send; they differ in whether the picture is stored before that,
 * never, or only once the attempt is over.
 */
type Sending = 'answered' | 'cutBefore' | 'cutAfter' | 'storedLate';

let stored: { id: string; url: string; note: null }[] = [];
let uploads = 0;
/**
 * Host and query differ from the object key, so a match has to rest on the file name.
 */
const store = (r2Key: string) =>
  stored.push({ id: String(stored.length), url: `https://cdn.example/${r2Key}?w=77`, note: null });

const picture = {
  id: '1',
  uri: 'file:///1.jpg',
  fileName: 'pond.jpg',
  mimeType: 'image/jpeg',
  sizeBytes: 9,
  kind: 'image' as const,
};

beforeEach(() => {
  stored = [];
  // `uploads` isn't reset, so every upload gets a new object key across all tests.
  jest
    .mocked(uploadPickedMaterial)
    .mockImplementation(() => Promise.resolve({ objectKey: `materials/${++uploads}.jpg` } as never));
  jest.mocked(fetchBountyClaimEvidence).mockImplementation(async () => [...stored]);
});

/** Resolves to the number of pictures that the user is shown, or to "failed". */
const attach = (claimId: string, sending: Sending) => {
  let late = () => {};
  jest.mocked(addBountyClaimEvidence).mockImplementationOnce(async (_, { r2Key }) => {
    if (sending === 'storedLate') late = () => store(r2Key);
    else if (sending !== 'cutBefore') store(r2Key);
    if (sending !== 'answered') throw connectionFailure('cut');
    return [...stored];
  });
  return attachEvidence({ kind: 'claim', id: claimId }, '7', picture)
    .then(
      (all) => all?.length,
      () => 'failed',
    )
    .finally(() => late());
};

test.each<[string, Sending[], (number | string)[]]>([
  ['whose answer was lost has arrived', ['cutAfter'], [1]],
  ['that never arrived is sent again', ['cutBefore', 'answered'], ['failed', 1]],
  ['that arrived after the look is not attached twice', ['storedLate', 'answered'], ['failed', 1]],
  ['that was attached may be attached anew', ['answered', 'answered'], [1, 2]],
])('a picture %s', async (claimId, tries, told) => {
  // Tries run in turn, since each depends on what the last one left in `stored`. With
  // "storedLate", then "answered", the outcomes are "failed" and 1, with one picture stored.
  const outcomes = [];
  for (const sending of tries) outcomes.push(await attach(claimId, sending));
  expect([outcomes, stored.length]).toEqual([told, told.at(-1)]);
});

test('a picture chosen again while its first upload hangs is attached once', async () => {
  expect(await Promise.all([attach('9', 'answered'), attach('9', 'answered')])).toEqual([1, 1]);
  expect(stored).toHaveLength(1);
});
