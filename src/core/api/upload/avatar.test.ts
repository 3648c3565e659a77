/*
 * Runs the avatar upload with a fake picker, fake server calls and a fake transfer, and checks its
 * limits, progress, refusals and cancellation. The real `presigned` helpers run in between, on top
 * of the faked file size and transfer.
 */
import { completeAvatarUpload, initiateAvatarUpload } from '@/core/api/upload/uploads';
import { pickers } from '@/platform/files/pickers';
import { pickAndUploadAvatarFromLibrary } from './avatar';

jest.mock('@/core/api/upload/uploads', () => ({
  initiateAvatarUpload: jest.fn(async () => ({ uploadUrl: '/put', requiredHeaders: {}, objectKey: 'k' })),
  completeAvatarUpload: jest.fn(async () => ({ avatarUrl: '/media/k' })),
}));
// Every file has 500 bytes, so limits of 500 and 499 lie on either side of the border.
jest.mock('@/platform/files/files', () => ({ files: { sizeOf: () => 500 } }));
jest.mock('@/platform/files/pickers', () => ({ pickers: { pickMedia: jest.fn() } }));
jest.mock('@/platform/files/transfer', () => ({
  transfer: { send: jest.fn(async () => ({ status: 200, body: '', headers: {} })) },
}));

/**
 * The missing name and the capitals in the type check the fallback name and a comparison that
 * ignores case.
 */
const picture = {
  uri: 'file:///me.png',
  fileName: null,
  mimeType: 'IMAGE/PNG',
  width: 8,
  height: 8,
  durationMs: null,
};
beforeEach(() => {
  // Clears the recorded calls but keeps the fake implementations given above.
  jest.clearAllMocks();
  jest.mocked(pickers.pickMedia).mockResolvedValue([picture]);
});

it('uploads a picture of just the allowed size', async () => {
  const percents: number[] = [];
  const onPicked = jest.fn();
  await expect(
    pickAndUploadAvatarFromLibrary({ maxSizeBytes: 500, onProgress: (p) => percents.push(p), onPicked }),
  ).resolves.toEqual({ avatarUrl: '/media/k' });
  expect(onPicked).toHaveBeenCalledWith({ uri: 'file:///me.png' });
  // 95 is what a finished transfer gives: 10 + 100 * 0.85.
  expect(percents).toEqual([0, 10, 95, 100]);
});

test.each([
  { name: 'too large', options: { maxSizeBytes: 499 }, says: 'Selected image is too large.' },
  { name: 'no picture', mimeType: 'video/mp4', says: 'Selected file is not a valid image.' },
  {
    name: 'no picture, in the words of the caller',
    mimeType: 'video/mp4',
    options: { messages: { invalidImage: 'Nope' } },
    says: 'Nope',
  },
])('refuses a file that is $name', async ({ options, mimeType = picture.mimeType, says }) => {
  jest.mocked(pickers.pickMedia).mockResolvedValue([{ ...picture, mimeType }]);
  await expect(pickAndUploadAvatarFromLibrary(options)).rejects.toThrow(says);
  // A refused picture must be stopped before the server is asked for an upload address.
  expect(initiateAvatarUpload).not.toHaveBeenCalled();
});

// The first call is aborted while the upload is being completed, so its result is discarded. The
// second finds the signal already aborted and stops before the picker, which therefore opened
// once.
it('does not open the picker for a caller who has already given up, nor use what was stored too late', async () => {
  const caller = new AbortController();
  jest.mocked(completeAvatarUpload).mockImplementation(async () => {
    caller.abort();
    return { avatarUrl: '/media/k' };
  });
  await expect(pickAndUploadAvatarFromLibrary({ signal: caller.signal })).rejects.toThrow('Upload cancelled');
  await expect(pickAndUploadAvatarFromLibrary({ signal: caller.signal })).rejects.toThrow('Upload cancelled');
  expect(pickers.pickMedia).toHaveBeenCalledTimes(1);
});
