import { CryptoDigestAlgorithm, digest } from 'expo-crypto';
import { analytics } from '@/core/analytics/analytics';
import { randomId } from '@/core/api/request/randomId';
import { uploadPickedMaterial } from '@/core/api/upload/material';
import {
  abortVoiceUploadSession,
  finalizeVoiceUploadSession,
  initiateVoiceUploadSession,
  uploadVoiceSessionChunk,
} from '@/core/api/upload/uploads';
import type { ChatVoiceData } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import type { VoiceUploadChunk } from '@/core/records/uploads';
import { sameUserCheck } from '@/core/session/identity';
import { joinPcm, pcmDurationMs, SAMPLE_RATE_HZ } from '@/platform/media/recording/pcm';
import type { RecordedBuffer, RecordedFile } from '@/platform/media/recording/recorder';

export const MAX_RECORDING_SECONDS = 60;
const CHUNK_MS = 1000;
/** On a slow line each answer takes longer than the sound. */
const CHUNK_BEHIND_OTHERS_MS = 5000;
/** A call takes only so many arguments. */
const BASE64_SLICE_BYTES = 8192;

type Sound = Pick<RecordedBuffer, 'pcm' | 'durationMs'>;
type Summary = { durationSeconds: number; waveform: number[] };

/** Sends one recording to the server while it is being made: in chunks, strictly one after the other. */
export class VoiceUpload {
  readonly clientSessionId = randomId('voice', '-');
  readonly #agentId: Id;
  readonly #checkUser = sameUserCheck();
  #opening: Promise<string> | null = null;
  #sessionId: string | null = null;
  #isAborted = false;

  /** What the next chunk will hold. */
  #gathered: Sound[] = [];
  #next = { sequence: 0, startMs: 0 };
  #encoding: Promise<void> = Promise.resolve();
  #encodingCount = 0;
  /** Of all chunks that reached the queue. Less than the file holds means that sound was lost. */
  #encodedBytes = 0;
  readonly #queue: VoiceUploadChunk[] = [];
  #draining: Promise<void> | null = null;

  constructor(agentId: Id) {
    this.#agentId = agentId;
  }

  add(sound: Sound): void {
    this.#gathered.push(sound);
    const isBehind = this.#queue.length > 0;
    if (durationOf(this.#gathered) >= (isBehind ? CHUNK_BEHIND_OTHERS_MS : CHUNK_MS)) this.#closeChunk();
  }

  /** Opens the session and posts the chunks that wait. After a failure the next call goes on where this one ended. */
  async send(): Promise<void> {
    await this.#encoding;
    await (this.#draining ??= this.#drain());
  }

  /** Completes the session, or uploads the whole file, if there is one. May be called again after a failure. */
  async finalize(file: RecordedFile, summary: Summary): Promise<ChatVoiceData> {
    this.#closeChunk();
    try {
      await this.#encoding;
      if (pcmDurationMs(this.#encodedBytes) < file.durationMs) throw new Error('Voice audio was lost.');
      await this.send();
      const { chatVoiceData } = await finalizeVoiceUploadSession(await this.#open(), summary);
      this.#checkUser();
      return chatVoiceData;
    } catch (error) {
      this.#checkUser();
      if (!file.uri) throw error;
      analytics.track('voice_upload_fallback_started', {
        agentId: this.#agentId,
        clientSessionId: this.clientSessionId,
        sessionId: this.#sessionId,
        queuedChunks: this.#queue.length,
        pendingChunks: this.#encodingCount,
        durationSeconds: summary.durationSeconds,
        recordingSizeBytes: file.sizeBytes,
        primaryError: error instanceof Error ? error.message : String(error),
      });
      return this.#uploadWhole(file, summary);
    }
  }

  /** Never fails: the server drops a forgotten session by itself. */
  async abort(): Promise<void> {
    this.#isAborted = true;
    await this.#opening?.then(abortVoiceUploadSession).catch(() => undefined);
  }

  #closeChunk(): void {
    const sounds = this.#gathered;
    if (sounds.length === 0) return;
    const place = { ...this.#next, durationMs: durationOf(sounds) };
    this.#gathered = [];
    this.#next = { sequence: place.sequence + 1, startMs: place.startMs + place.durationMs };
    this.#encodingCount += 1;
    this.#encoding = this.#encoding
      .then(async () => {
        const pcm = joinPcm(sounds.map((sound) => sound.pcm));
        this.#queue.push({ ...place, pcmBase64: toBase64(pcm), checksum: await checksumOf(pcm) });
        this.#encodedBytes += pcm.length;
      })
      .catch(() => undefined) // `finalize` finds its bytes missing.
      .finally(() => (this.#encodingCount -= 1));
  }

  async #open(): Promise<string> {
    this.#checkUser();
    if (this.#isAborted) throw new Error('Voice recording was aborted.');
    this.#opening ??= initiateVoiceUploadSession({
      agentId: this.#agentId,
      clientSessionId: this.clientSessionId,
      maxDurationSeconds: MAX_RECORDING_SECONDS,
      sampleRate: SAMPLE_RATE_HZ,
      channels: 1,
      encoding: 'pcm_16bit',
    }).then(
      ({ sessionId }) => (this.#sessionId = sessionId),
      (error: unknown) => {
        this.#opening = null;
        throw error;
      },
    );
    return this.#opening;
  }

  async #drain(): Promise<void> {
    try {
      const sessionId = await this.#open();
      while (this.#queue[0] && !this.#isAborted) {
        this.#checkUser();
        await uploadVoiceSessionChunk(sessionId, this.#queue[0]);
        this.#queue.shift();
      }
    } finally {
      this.#draining = null;
    }
  }

  async #uploadWhole(file: RecordedFile, summary: Summary): Promise<ChatVoiceData> {
    const { uri, fileName, mimeType, sizeBytes } = file;
    const { chatMaterialData: material } = await uploadPickedMaterial({
      agentId: this.#agentId,
      file: { id: this.clientSessionId, kind: 'audio', uri, fileName, mimeType, sizeBytes },
      durationSeconds: summary.durationSeconds,
      onPreviewState: () => undefined,
    });
    if (!material.materialId || !material.sourceUrl)
      throw new Error('Voice upload did not return a playable material.');
    return {
      ...summary,
      materialId: material.materialId,
      sourceUrl: material.sourceUrl,
      mimeType: material.mimeType ?? mimeType,
      fileName: material.fileName ?? fileName,
      sizeBytes: material.sizeBytes ?? sizeBytes,
      storageRef: material.storageRef,
    };
  }
}

const durationOf = (sounds: readonly Sound[]) => sounds.reduce((sum, { durationMs }) => sum + durationMs, 0);

function toBase64(bytes: Uint8Array): string {
  let text = '';
  for (let start = 0; start < bytes.length; start += BASE64_SLICE_BYTES)
    text += String.fromCharCode(...bytes.subarray(start, start + BASE64_SLICE_BYTES));
  return btoa(text);
}

async function checksumOf(bytes: Uint8Array<ArrayBuffer>): Promise<string> {
  const hash = new Uint8Array(await digest(CryptoDigestAlgorithm.SHA256, bytes));
  return Array.from(hash, (byte) => byte.toString(16).padStart(2, '0')).join('');
}
