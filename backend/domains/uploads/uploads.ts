/*
 * Connects the upload routes with the object storage. For files, a route hands out a plan with
 * addresses, the client sends the bytes there itself, and a complete route turns the object key
 * into an address once the bytes are found. Recordings differ: their chunks pass through these
 * handlers into a voice session, and finalizing stores the joined WAV file. The handlers hold no
 * state of their own; open uploads and sessions live in the storage.
 */
import type { Url } from '../../../src/core/records/shared.ts';
import type { FileInfo } from '../../../src/core/records/uploads.ts';
import { operations } from '../../operations.ts';
import { invalid, notFound } from '../../refusals.ts';
import type { ObjectStorage } from '../../storage/objectStorage.ts';

const unknownSession = () => notFound('This recording is no longer open.');

/** Chat files, voice recordings, avatars and media of posts on their way to the storage. */
export const uploads = operations({
  'POST uploads/materials/initiate': ({ body, storage }) => ({ data: storage.plan(checkedFile(body)) }),

  'POST uploads/materials/refresh-parts': ({ body, storage }) => {
    if (!Array.isArray(body.partNumbers)) throw invalid('The numbers of the parts come as a list.');
    // No addresses means that the storage no longer has this upload open, which is reported as not
    // found.
    const parts = storage.partAddresses(body.uploadId, body.objectKey, body.partNumbers);
    if (!parts) throw notFound('This upload has ended.');
    return { data: { parts } };
  },

  'POST uploads/materials/complete': ({ body, state, storage }) => {
    // An upload without an uploadId was a single put and has nothing to join. Joining has to come
    // before the address is asked for, because that check looks for the finished object under its
    // key. A missing list of parts is treated as an empty one.
    if (body.uploadId !== undefined && !storage.joinParts(body.uploadId, body.parts ?? [])) {
      throw invalid('The parts of this upload do not belong together.');
    }
    const content = uploadedAddress(storage, body.objectKey, body.sizeBytes);
    const { kind, fileName, mimeType, sizeBytes, width, height, durationSeconds, previewImageUrl } = body;
    const metadata = { fileName, mimeType, sizeBytes, width, height, durationSeconds, previewImageUrl };
    return {
      data: {
        material: {
          id: state.newId(),
          type: kind,
          content,
          metadata: { ...metadata, storageRef: body.objectKey },
        },
      },
    };
  },

  'POST uploads/materials/abort': ({ body, storage }) => {
    storage.abort(body.uploadId);
    return { data: null };
  },

  'POST uploads/voice-sessions/initiate': ({ me, storage }) => ({
    data: { sessionId: storage.voiceSessions.begin(me) },
  }),

  'POST uploads/voice-sessions/{id}/chunks': ({ me, params, body, storage }) => {
    // The three named outcomes are refusals; whatever else add returns counts as accepted. A gap
    // or damage is an invalid request, while an unknown session is not found.
    const outcome = storage.voiceSessions.add(me, params.id, body);
    if (outcome === 'no session') throw unknownSession();
    if (outcome === 'gap') throw invalid('A part of the recording is missing.');
    if (outcome === 'damaged') throw invalid('A part of the recording arrived damaged.');
    return { data: null };
  },

  'POST uploads/voice-sessions/{id}/finalize': ({ me, params, body, state, storage }) => {
    // Finishing yields the whole recording, or nothing if this person has no such session open.
    const wav = storage.voiceSessions.finish(me, params.id);
    if (!wav) throw unknownSession();
    const fileName = 'voice.wav';
    const mimeType = 'audio/wav';
    // The size reported below is measured from the WAV file, whereas the duration and the waveform
    // are passed on as the client sent them.
    const storageRef = storage.storeNew(fileName, wav, mimeType);
    return {
      data: {
        chatVoiceData: {
          materialId: state.newId(),
          sourceUrl: uploadedAddress(storage, storageRef, wav.length),
          durationSeconds: body.durationSeconds,
          waveform: body.waveform,
          storageRef,
          fileName,
          mimeType,
          sizeBytes: wav.length,
        },
      },
    };
  },

  'POST uploads/voice-sessions/{id}/abort': ({ me, params, storage }) => {
    storage.voiceSessions.end(me, params.id);
    return { data: null };
  },

  'POST uploads/avatar/initiate': ({ body, storage }) => ({ data: storage.planSingle(checkedFile(body)) }),

  'POST uploads/avatar/complete': ({ body, storage }) => ({
    data: { avatarUrl: uploadedAddress(storage, body.objectKey, body.sizeBytes) },
  }),

  'POST uploads/user-posts/initiate': ({ body, storage }) => ({
    data: storage.planSingle(checkedFile(body)),
  }),

  'POST uploads/user-posts/complete': ({ body, storage }) => {
    const { width, height, durationSeconds } = body;
    return {
      data: { url: uploadedAddress(storage, body.objectKey, body.sizeBytes), width, height, durationSeconds },
    };
  },
});

/**
 * Returns just the three checked fields, so other fields of the request body don't reach the
 * storage plan.
 */
function checkedFile(file: FileInfo): FileInfo {
  const { fileName, mimeType, sizeBytes } = file;
  const isNamed = typeof fileName === 'string' && typeof mimeType === 'string' && mimeType !== '';
  // isInteger also refuses NaN and numbers sent as strings. A size of 0 is refused, and so is an
  // empty type.
  if (!isNamed || !Number.isInteger(sizeBytes) || sizeBytes <= 0) {
    throw invalid('A file needs a name, a type and a size.');
  }
  return { fileName, mimeType, sizeBytes };
}

/** Reports only what has really arrived. */
function uploadedAddress(storage: ObjectStorage, objectKey: string, announcedBytes: number): Url {
  const address = storage.addressOf(objectKey);
  // An absent object has no length and fails the comparison too. With 33 bytes announced and 20
  // stored, the request is refused.
  if (address === null || storage.find(objectKey)?.bytes.length !== announcedBytes) {
    throw invalid('The file has not arrived completely.');
  }
  return address;
}
