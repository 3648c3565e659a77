import { createHash, randomUUID } from 'node:crypto';
import type { UserId } from '../../src/core/records/shared.ts';
import type { VoiceUploadChunk } from '../../src/core/records/uploads.ts';

/** The app leaves a session open when it sends the whole recording another way. */
const ABANDONED_AFTER_MS = 10 * 60 * 1000;
const SAMPLE_RATE = 16_000;
const BYTES_PER_SAMPLE = 2;

interface VoiceSession {
  user: UserId;
  chunks: Buffer[];
  begunAt: number;
}

/** Recordings that arrive while they are spoken: mono 16-bit samples, a chunk at a time. */
export class VoiceSessions {
  readonly #sessions = new Map<string, VoiceSession>();

  begin(user: UserId): string {
    const now = Date.now();
    for (const [id, { begunAt }] of this.#sessions) {
      if (now - begunAt > ABANDONED_AFTER_MS) this.#sessions.delete(id);
    }
    const id = randomUUID();
    this.#sessions.set(id, { user, chunks: [], begunAt: now });
    return id;
  }

  /** Chunks come in order; a repeated one replaces the first sending. */
  add(user: UserId, id: string, chunk: VoiceUploadChunk): 'added' | 'no session' | 'gap' | 'damaged' {
    const chunks = this.#of(user, id)?.chunks;
    if (!chunks) return 'no session';
    if (!Number.isInteger(chunk.sequence) || chunk.sequence < 0 || chunk.sequence > chunks.length)
      return 'gap';
    const pcm = Buffer.from(String(chunk.pcmBase64), 'base64');
    if (createHash('sha256').update(pcm).digest('hex') !== chunk.checksum) return 'damaged';
    chunks[chunk.sequence] = pcm;
    return 'added';
  }

  /** Ends the session with the whole recording as a WAV file. */
  finish(user: UserId, id: string): Buffer | null {
    const session = this.#of(user, id);
    this.end(user, id);
    return session ? wavOf(Buffer.concat(session.chunks)) : null;
  }

  end(user: UserId, id: string): void {
    if (this.#of(user, id)) this.#sessions.delete(id);
  }

  #of(user: UserId, id: string): VoiceSession | undefined {
    const session = this.#sessions.get(id);
    return session?.user === user ? session : undefined;
  }
}

function wavOf(pcm: Buffer): Buffer {
  const header = Buffer.alloc(44);
  header.write('RIFF', 0);
  header.writeUInt32LE(36 + pcm.length, 4);
  header.write('WAVEfmt ', 8);
  header.writeUInt32LE(16, 16); // length of the format chunk
  header.writeUInt16LE(1, 20); // uncompressed
  header.writeUInt16LE(1, 22); // channels
  header.writeUInt32LE(SAMPLE_RATE, 24);
  header.writeUInt32LE(SAMPLE_RATE * BYTES_PER_SAMPLE, 28);
  header.writeUInt16LE(BYTES_PER_SAMPLE, 32);
  header.writeUInt16LE(BYTES_PER_SAMPLE * 8, 34);
  header.write('data', 36);
  header.writeUInt32LE(pcm.length, 40);
  return Buffer.concat([header, pcm]);
}
