import { createStore } from 'zustand';
import { failureText } from '@/core/api/request/errors';
import { withScreenOn } from '@/core/commands/withScreenOn';
import { ensureRecordingAudioMode, prepareSound } from '@/core/media/playback';
import type { Id } from '@/core/records/shared';
import { microphone } from '@/platform/media/recording/microphone';
import type { RecordedBuffer, RecordedFile } from '@/platform/media/recording/recorder';
import { readWaveform } from '@/platform/media/waveform';
import { modalsGone } from '@/platform/screens/modalExit';
import type { VoiceDraft } from '../shared/chatTimelineViewModel';
import { VoiceUpload } from './VoiceUpload';
import {
  MAX_WAVEFORM_VALUES,
  previewBarsToVoiceWaveform,
  rmsToVoiceWaveformValue,
  sampleVoiceWaveformBucket,
} from './waveform';

const SENT_BARS = 48;
const MIN_SECONDS = 0.1;

export interface VoiceRecordingState {
  mode: 'idle' | 'recording' | 'stopping';
  durationMs: number;
  /** The latest loudness values, oldest first. */
  waveform: readonly number[];
  permissionDialogVisible: boolean;
  error: string | null;
}

const IDLE: VoiceRecordingState = {
  mode: 'idle',
  durationMs: 0,
  waveform: [],
  permissionDialogVisible: false,
  error: null,
};

/** One recording, from the press on: it counts as started while it still waits for the permission. */
interface Take {
  upload: VoiceUpload;
  /** Of every buffer. */
  loudness: number[];
  /** Until then the microphone may be another chat's. */
  holdsMicrophone: boolean;
}

/** Records for one composer. A take that is no longer the current one leaves microphone and state alone. */
export class VoiceRecorder {
  readonly store = createStore<VoiceRecordingState>()(() => IDLE);
  #take: Take | null = null;

  async start(agentId: Id | null): Promise<void> {
    if (this.#take || microphone.isRecording()) return;
    if (!agentId) return this.store.setState({ error: 'Missing agent id.' });
    const take: Take = { upload: new VoiceUpload(agentId), loudness: [], holdsMicrophone: false };
    this.#take = take;
    try {
      await this.#open(take);
    } catch (error) {
      this.#end(take, { error: failureText(error, 'Failed to start recording.') });
      await this.#restoreSound();
    }
  }

  /** Null when nothing is being recorded, or the recording could not be stopped; `error` then says why. */
  async stopForSend(): Promise<VoiceDraft | null> {
    const take = this.#take;
    if (!take || this.#mode !== 'recording') return null;
    this.store.setState({ mode: 'stopping' });
    take.holdsMicrophone = false;
    try {
      return await draftOf(take, await microphone.stop());
    } catch (error) {
      void take.upload.abort();
      this.#end(take, { error: failureText(error, 'Failed to stop recording.') });
      return null;
    } finally {
      this.#end(take);
      await this.#restoreSound();
    }
  }

  async abort(): Promise<void> {
    const take = this.#take;
    this.#take = null;
    this.store.setState(IDLE);
    if (!take) return;
    void take.upload.abort();
    if (take.holdsMicrophone) await microphone.cancel();
    await this.#restoreSound();
  }

  /** The composer has gone, or is covered. What the user has already sent off still goes out. */
  leave(): void {
    if (this.#mode !== 'stopping') void this.abort();
  }

  get #mode() {
    return this.store.getState().mode;
  }

  async #open(take: Take): Promise<void> {
    const known = await microphone.readPermission().catch(() => 'undetermined');
    if (this.#take !== take) return;
    if (known === 'denied') {
      // On iOS the explanation would be lost with the dialog that may just have asked for the consent.
      await modalsGone();
      return this.#end(take, { permissionDialogVisible: true });
    }
    if (known !== 'granted' && (await microphone.requestPermission()) !== 'granted') return this.#end(take);
    if (this.#take !== take) return;

    await ensureRecordingAudioMode();
    if (this.#take !== take) return this.#restoreSound();
    take.holdsMicrophone = true;
    await microphone.start((buffer) => this.#hear(take, buffer));
    if (this.#take !== take) return;
    this.store.setState({ ...IDLE, mode: 'recording' });
    this.#send(take);
  }

  #hear(take: Take, buffer: RecordedBuffer): void {
    take.upload.add(buffer);
    take.loudness.push(buffer.rms);
    if (this.#take !== take || this.#mode !== 'recording') return;
    this.store.setState(({ waveform }) => ({
      durationMs: buffer.elapsedMs,
      waveform: [...waveform, rmsToVoiceWaveformValue(buffer.rms)].slice(-MAX_WAVEFORM_VALUES),
    }));
    this.#send(take);
  }

  #send(take: Take): void {
    const tell = (error: string | null) => {
      const { mode, error: shown } = this.store.getState();
      if (this.#take === take && mode === 'recording' && error !== shown) this.store.setState({ error });
    };
    take.upload.send().then(
      () => tell(null),
      (error: unknown) => tell(failureText(error, 'Voice upload failed.')),
    );
  }

  #end(take: Take, outcome?: Partial<VoiceRecordingState>): void {
    if (this.#take !== take) return;
    this.#take = null;
    this.store.setState({ ...IDLE, ...outcome });
  }

  /** Unless the next recording has begun meanwhile. */
  async #restoreSound(): Promise<void> {
    if (!this.#take && !microphone.isRecording()) await prepareSound();
  }
}

async function draftOf({ upload, loudness }: Take, file: RecordedFile): Promise<VoiceDraft> {
  const bars = await readWaveform(file.uri, SENT_BARS).catch(() =>
    Array.from({ length: SENT_BARS }, (_, bar) => sampleVoiceWaveformBucket(loudness, SENT_BARS, bar) ?? 0),
  );
  const summary = {
    durationSeconds: Math.max(MIN_SECONDS, file.durationMs / 1000),
    waveform: previewBarsToVoiceWaveform(bars),
  };
  return {
    ...summary,
    clientSessionId: upload.clientSessionId,
    localUri: file.uri,
    sizeBytes: file.sizeBytes,
    finalize: () => withScreenOn(upload.clientSessionId, () => upload.finalize(file, summary)),
  };
}
