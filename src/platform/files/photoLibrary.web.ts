/*
 * Stands in for the phone's photo library: it counts the requests for access and records what was
 * saved, for later inspection.
 */
import { pass, simulate, unhindered, type Hindrance } from '../phone.web';
import { requireBlob } from './blobs.web';
import type { PhotoLibrary } from './photoLibrary';

declare global {
  interface SimulatedPhone {
    photoLibrary: Hindrance & {
      grantsAccess: boolean;
      timesAsked: number;
      saved: { uri: string; mimeType: string; sizeBytes: number }[];
    };
  }
}

const library = simulate('photoLibrary', { ...unhindered, grantsAccess: true, timesAsked: 0, saved: [] });

export const photoLibrary: PhotoLibrary = {
  async requestWriteAccess() {
    library.timesAsked += 1;
    return library.grantsAccess;
  },
  async save(uri) {
    // Comes before the record, so a save that fails here or for an unknown URI leaves no entry.
    await pass(library);
    const { type, size } = requireBlob(uri);
    library.saved.push({ uri, mimeType: type, sizeBytes: size });
  },
};
