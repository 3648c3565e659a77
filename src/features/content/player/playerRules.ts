import { clamp } from '@/core/format/numbers';
import { formatDuration } from '@/core/format/time';
import type { AudioStatus } from '@/platform/media/audioPlayer';

const AUDIO_FILE = /\.(mp3|m4a|aac|wav|ogg|oga|flac|opus|weba)($|[?#])/i;
const SEEK_TOLERANCE_SECONDS = 0.25;
/** A busy phone's first report after a seek may lie this far beyond its target. */
const LATE_REPORT_SECONDS = 2;

export function mediaKindOf(kind: string | undefined, url: string): 'audio' | 'video' {
  if (kind === 'audio' || kind === 'video') return kind;
  return AUDIO_FILE.test(url) ? 'audio' : 'video';
}

export const formatPlayerTime = (seconds: number): string => formatDuration(Math.floor(seconds)) ?? '0:00';

export function statusLineOf(status: Pick<AudioStatus, 'isLoaded' | 'isBuffering' | 'playing'>): string {
  if (!status.isLoaded) return 'Loading...';
  if (status.isBuffering) return 'Buffering...';
  return status.playing ? 'Now playing' : 'Ready to play';
}

/** How much of a whole a part is, from 0 to 1; null while the whole isn't known. */
export const fractionOf = (part: number, whole: number): number | null =>
  Number.isFinite(whole) && whole > 0 ? clamp(part / whole, 0, 1) : null;

export interface PendingSeek {
  seconds: number;
  /** The player has said that it is there; its reports may still lag. */
  isDone: boolean;
}

export function hasReached({ seconds, isDone }: PendingSeek, reportedSeconds: number): boolean {
  const beyond = reportedSeconds - seconds;
  return (
    beyond >= -SEEK_TOLERANCE_SECONDS && beyond <= (isDone ? LATE_REPORT_SECONDS : SEEK_TOLERANCE_SECONDS)
  );
}
