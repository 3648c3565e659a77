import { ensurePlaybackAudioMode } from '@/core/media/playback';
import { files } from '@/platform/files/files';
import { createAudioPlayer, type AudioPlayer } from '@/platform/media/audioPlayer';
import { microphone } from '@/platform/media/recording/microphone';
import { createSystemLikeMessageChimeWav } from './chimeSound';

const FOLDER = 'message-entry-alerts';
const FILE_NAME = 'message-entry-system-chime-v1.wav';
const VOLUME = 0.82;
/** Many messages at once are one chime. */
const PAUSE_MS = 2500;
const RELEASE_AFTER_MS = 1200;

let lastAttemptAt = 0;

/** Plays the chime for new messages. A phone that can't play it stays silent. */
export async function playMessageEntryAlert(): Promise<void> {
  // The playback mode would end a running recording.
  if (microphone.isRecording()) return;
  const now = Date.now();
  if (now - lastAttemptAt < PAUSE_MS) return;
  lastAttemptAt = now;
  try {
    await ensurePlaybackAudioMode().catch(ignore);
    const player = createAudioPlayer(await chimeFile());
    setTimeout(() => release(player), RELEASE_AFTER_MS);
    player.volume = VOLUME;
    player.play();
  } catch {
    // The badge still tells.
  }
}

/** Written when it is missing: the system may empty the cache at any time. */
const chimeFile = async (): Promise<string> =>
  files.findCached(FOLDER, FILE_NAME) ??
  (await files.writeCached(FOLDER, FILE_NAME, createSystemLikeMessageChimeWav()));

function release(player: AudioPlayer): void {
  try {
    player.remove();
    // `remove` only takes it off the module's list; the native player would live until it is collected.
    player.release();
  } catch {
    // The system has released it already.
  }
}

const ignore = () => undefined;
