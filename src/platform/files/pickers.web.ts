/*
 * Picks files in a browser, either from choices prepared in the simulated phone or with the
 * browser's file dialog. Each file is kept as a blob, whose URL is what the caller gets; pictures
 * and videos are also measured by loading them from that URL.
 */
import { simulate } from '../phone.web';
import { keepBlob } from './blobs.web';
import type { PickedMedia, Pickers } from './pickers';

declare global {
  interface SimulatedPhone {
    pickers: {
      /**
       * The files for the next pickers, one entry for each; an empty entry cancels. Without an entry the
       * browser's own file dialog opens.
       */
      choices: (readonly File[])[];
    };
  }
}

const user = simulate('pickers', { choices: [] });

async function choose(accept: string, multiple: boolean): Promise<readonly File[]> {
  // Uses up one entry per call. An empty entry is still an array, hence truthy, and returns as a
  // cancelled choice.
  const prepared = user.choices.shift();
  if (prepared) return prepared;
  const input = Object.assign(document.createElement('input'), { type: 'file', accept, multiple });
  return new Promise((resolve) => {
    input.onchange = () => resolve([...(input.files ?? [])]);
    // Without this, a cancelled dialog would leave the caller waiting forever.
    input.oncancel = () => resolve([]);
    input.click();
  });
}

type Measures = Pick<PickedMedia, 'width' | 'height' | 'durationMs'>;
const unmeasured: Measures = { width: null, height: null, durationMs: null };

async function measurePicture(uri: string): Promise<Measures> {
  const picture = new Image();
  picture.src = uri;
  await picture.decode();
  return { width: picture.naturalWidth, height: picture.naturalHeight, durationMs: null };
}

const measureVideo = (uri: string): Promise<Measures> =>
  new Promise((resolve, reject) => {
    const video = document.createElement('video');
    video.preload = 'metadata';
    // A duration of 2.5 s becomes 2500 ms; one that isn't finite, as for some streams, becomes
    // null.
    video.onloadedmetadata = () =>
      resolve({
        width: video.videoWidth,
        height: video.videoHeight,
        durationMs: Number.isFinite(video.duration) ? Math.round(video.duration * 1000) : null,
      });
    video.onerror = () => reject(new Error('Not a video'));
    video.src = uri;
  });

export const pickers: Pickers = {
  async pickMedia({ kind, limit = 1 }) {
    const chosen = await choose(`${kind}/*`, limit > 1);
    // The dialog only knows one or many, so the limit is applied here: of five files with a limit
    // of 3, the first three remain, in their order.
    return Promise.all(
      chosen.slice(0, limit).map(async (file) => {
        const uri = keepBlob(file);
        // A file that the browser can't decode is still handed over, only without its measures.
        const measures = await (kind === 'image' ? measurePicture(uri) : measureVideo(uri)).catch(
          () => unmeasured,
        );
        return { uri, fileName: file.name || null, mimeType: file.type || null, ...measures };
      }),
    );
  },
  async pickDocument() {
    const [file] = await choose('', false);
    if (!file) return null;
    return {
      uri: keepBlob(file),
      name: file.name || null,
      mimeType: file.type || null,
      sizeBytes: file.size,
    };
  },
};
