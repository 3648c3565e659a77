/*
 * Drives the picking and uploading of a material with mocked endpoints, pickers, analytics and
 * transfer, while the real multipart and presigned modules run in between. A test sets the plan
 * the server hands out and the answers of the storage, then compares the reported states, the
 * tracked events and the completion or abort request. The mocks are shared by all tests: their
 * calls are cleared before each one, but their implementations stay, so a test sets up the answers
 * it depends on.
 */
import { analytics } from '@/core/analytics/analytics';
import { failureText } from '@/core/api/request/errors';
import {
  abortMaterialUpload,
  completeMaterialUpload,
  initiateMaterialUpload,
  refreshMaterialUploadParts,
} from '@/core/api/upload/uploads';
import type { UploadPlan } from '@/core/records/uploads';
import { pickers } from '@/platform/files/pickers';
import { transfer } from '@/platform/files/transfer';
import { pickMaterial, uploadPickedMaterial, type PickedMaterialFile } from './material';

jest.mock('@/core/analytics/analytics', () => ({ analytics: { track: jest.fn() } }));
// Abort and completion have a standing answer here, which survives `clearAllMocks`. The plan and
// the renewed parts differ from test to test, so these two mocks start without one.
jest.mock('@/core/api/upload/uploads', () => ({
  abortMaterialUpload: jest.fn(async () => undefined),
  completeMaterialUpload: jest.fn(async () => ({
    material: { id: 'm1', type: 'file', content: '/media/a' },
  })),
  initiateMaterialUpload: jest.fn(),
  refreshMaterialUploadParts: jest.fn(),
}));
jest.mock('@/platform/files/imageSize', () => ({
  measureImage: jest.fn(async () => ({ width: 40, height: 30 })),
}));
jest.mock('@/platform/files/pickers', () => ({ pickers: { pickMedia: jest.fn(), pickDocument: jest.fn() } }));
jest.mock('@/platform/files/transfer', () => ({ transfer: { send: jest.fn(), stream: jest.fn() } }));
jest.mock('@/platform/files/files', () => ({
  files: {
    // A URI containing "empty" measures 0 bytes, which is how the last test gets its empty file.
    sizeOf: (uri: string) => (uri.includes('empty') ? 0 : 10),
    copyRange: async (uri: string, offset: number, length: number) => `${uri}#${offset}+${length}`,
    remove: jest.fn(),
  },
}));

const stream = jest.mocked(transfer.stream);
const send = jest.mocked(transfer.send);
/**
 * The names of the tracked events in the order they were sent, without their payloads.
 */
const events = () => jest.mocked(analytics.track).mock.calls.map(([name]) => name);

beforeEach(() => {
  jest.clearAllMocks();
  // The fallback and the clean-up both write warnings, which would clutter the output of tests
  // that fail on purpose.
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
});

const file: PickedMaterialFile = {
  id: '1-notes.pdf',
  uri: 'file:///notes.pdf',
  fileName: 'notes.pdf',
  mimeType: 'application/pdf',
  sizeBytes: 10,
  kind: 'file',
};

/**
 * Runs one upload against the given plan. A rejection is turned into the text a user would read,
 * so `result` is either the upload's result or a string. States are shortened to "status
 * progress"; a failed one carries no progress.
 */
async function upload(plan: UploadPlan, chosen = file) {
  jest.mocked(initiateMaterialUpload).mockResolvedValue(plan);
  const states: string[] = [];
  const result = await uploadPickedMaterial({
    agentId: 'a1',
    file: chosen,
    onPreviewState: (state) =>
      states.push(state.status === 'failed' ? 'failed' : `${state.status} ${state.progress}`),
  }).catch((error: unknown) => failureText(error, 'Failed.'));
  return { result, states };
}

describe('in parts', () => {
  /** 10 bytes: two parts of 4, one of 2. */
  const plan: UploadPlan = {
    uploadMode: 'multipart',
    objectKey: 'k1',
    uploadId: 'u1',
    partSizeBytes: 4,
    parts: [1, 2, 3].map((partNumber) => ({ partNumber, uploadUrl: `/part/${partNumber}` })),
  };
  /** Answers each URL with its status; the ETag contains the URL and the byte range sent. */
  const answerWith = (statuses: Record<string, number>) =>
    stream.mockImplementation(async ({ url, fileUri }) => {
      const [, bytes = ''] = fileUri.split('#');
      // A URL missing from the table is accepted with 200, so a test lists just the refusals.
      return { status: statuses[url] ?? 200, body: '', headers: { etag: `${url}:${bytes}` } };
    });

  it('renews the address of a refused part, and sends that part alone again', async () => {
    answerWith({ '/part/3': 403 });
    jest
      .mocked(refreshMaterialUploadParts)
      .mockResolvedValue({ parts: [{ partNumber: 3, uploadUrl: '/part/3/again' }] });

    const { states } = await upload(plan);

    expect(refreshMaterialUploadParts).toHaveBeenCalledTimes(1);
    // Parts 1 and 2 are stored by then, so part 3 is the one number in the request.
    expect(refreshMaterialUploadParts).toHaveBeenCalledWith({
      agentId: 'a1',
      uploadId: 'u1',
      objectKey: 'k1',
      partNumbers: [3],
    });
    // The last ETag shows that the same two bytes went up again, this time to the renewed address.
    // The width is null because a plain file isn't measured.
    expect(completeMaterialUpload).toHaveBeenCalledWith(
      expect.objectContaining({
        uploadId: 'u1',
        parts: [
          { partNumber: 1, etag: '/part/1:0+4' },
          { partNumber: 2, etag: '/part/2:4+4' },
          { partNumber: 3, etag: '/part/3/again:8+2' },
        ],
        width: null,
      }),
    );
    // After the 4, 8 and 10 stored bytes this gives 40, 80 and 99: the last value is capped, as
    // 100 belongs to `sending`. The refused attempt leaves no trace, because progress is reported
    // once a part is stored.
    expect(states).toEqual([
      'selected 0',
      'uploading 1',
      'uploading 40',
      'uploading 80',
      'uploading 99',
      'sending 100',
    ]);
  });

  // The three rows leave the loop of `storePart` in different ways. A 500 is thrown at once
  // without a renewal; a lasting 403 uses up three renewals, which makes four attempts; an answer
  // without `parts` leaves no URL to go on with.
  test.each<{ name: string; statuses: Record<string, number>; renewal?: object; says: string }>([
    { name: 'a server error', statuses: { '/part/2': 500 }, says: 'Upload failed. Try again. (Status 500)' },
    {
      name: 'an address that stays refused',
      statuses: { '/part/2': 403, '/renewed': 403 },
      says: 'Upload link expired. Try again.',
    },
    {
      name: 'a renewal without parts',
      statuses: { '/part/2': 403 },
      renewal: {},
      says: 'Upload link expired. Try again.',
    },
  ])('$name ends in one abort and a text for the user', async ({ statuses, renewal, says }) => {
    answerWith(statuses);
    // A row without its own renewal gets `/renewed`, which accepts the part unless the row refuses
    // it too.
    jest
      .mocked(refreshMaterialUploadParts)
      .mockResolvedValue(renewal ?? { parts: [{ partNumber: 2, uploadUrl: '/renewed' }] });

    const { result, states } = await upload(plan);

    expect(result).toBe(says);
    expect(states.at(-1)).toBe('failed');
    expect(abortMaterialUpload).toHaveBeenCalledTimes(1);
    expect(abortMaterialUpload).toHaveBeenCalledWith({ agentId: 'a1', uploadId: 'u1', objectKey: 'k1' });
    // No fallback event appears, because parts are uploaded without a progress callback and so go
    // straight to `stream`.
    expect(events()).toEqual(['material_upload_put_failed']);
    expect(completeMaterialUpload).not.toHaveBeenCalled();
  });
});

describe('as a whole', () => {
  const plan: UploadPlan = {
    uploadMode: 'single_part',
    objectKey: 'k2',
    uploadUrl: '/put',
    requiredHeaders: {},
  };

  it('completes a picture that only the second way got through', async () => {
    // A 403 is the one error response that still lets the second way be tried.
    send.mockResolvedValue({ status: 403, body: '', headers: {} });
    stream.mockResolvedValue({ status: 200, body: '', headers: {} });

    const { result, states } = await upload(plan, { ...file, kind: 'image' });

    // The mocked material has no metadata, hence the null file name. The key comes from the plan,
    // not from the completion.
    expect(result).toMatchObject({ objectKey: 'k2', chatMaterialData: { materialId: 'm1', fileName: null } });
    expect(events()).toEqual([
      'material_upload_xhr_fallback_started',
      'material_upload_xhr_fallback_succeeded',
    ]);
    // The mocks report no bytes, so 10 is followed directly by the closing 100 % of the second
    // attempt, which is scaled to 10 + 85 = 95.
    expect(states).toEqual(['selected 0', 'uploading 1', 'uploading 10', 'uploading 95', 'sending 100']);
    const completed = jest.mocked(completeMaterialUpload).mock.lastCall?.[0];
    expect(completed).toMatchObject({ width: 40, height: 30 });
    // A key holding undefined would fail here as well: for a whole upload the field has to be left
    // out.
    expect(completed).not.toHaveProperty('parts');
  });

  it('has nothing to abort on the server when both ways fail', async () => {
    // Status 0 stands for a broken connection and leads to the second way, which then rejects
    // without any answer.
    send.mockResolvedValue({ status: 0, body: '', headers: {} });
    stream.mockRejectedValue(new Error('Network request failed'));

    const { result, states } = await upload(plan);

    expect(result).toBe('You are offline');
    expect(states.at(-1)).toBe('failed');
    expect(events()).toEqual(['material_upload_xhr_fallback_started', 'material_upload_put_failed']);
    // Aborting needs an `uploadId`, which a single-part plan doesn't have.
    expect(abortMaterialUpload).not.toHaveBeenCalled();
  });
});

it('picks nothing when the user cancels, and refuses an empty file', async () => {
  jest.mocked(pickers.pickMedia).mockResolvedValue([]);
  await expect(pickMaterial('image')).resolves.toBeNull();

  // With no size from the picker, the file is measured through its URI, and the result of 0 is
  // refused.
  const empty = { uri: 'file:///empty.txt', name: null, mimeType: null, sizeBytes: null };
  jest.mocked(pickers.pickDocument).mockResolvedValue(empty);
  await expect(pickMaterial('file')).rejects.toThrow('Selected file is empty or unavailable.');
});
