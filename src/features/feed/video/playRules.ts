import { clamp } from '@/core/format/numbers';
import type { Playback } from '../telemetry/EventBuffer';

const HEARTBEAT_SECONDS = 5;
const COMPLETE_AT = 0.95;

/** What has been reported of one card's video. */
export interface Watched {
  /** The position up to which heartbeats have counted. */
  markMs: number;
  isComplete: boolean;
}

/** What a video's new position means for telemetry. */
export function advance(watched: Watched, positionMs: number, durationMs: number) {
  const deltaSeconds = (positionMs - watched.markMs) / 1000;
  const completionRate = durationMs > 0 ? clamp(positionMs / durationMs, 0, 1) : 0;
  const beats = deltaSeconds >= HEARTBEAT_SECONDS;
  const completes = !watched.isComplete && completionRate >= COMPLETE_AT;
  const playback: Omit<Playback, 'playbackSessionId'> = {
    positionMs: Math.max(0, Math.round(positionMs)),
    durationMs,
    completionRate,
    watchedSecondsDelta: Math.max(0, deltaSeconds),
  };
  const next: Watched = {
    markMs: beats ? positionMs : watched.markMs,
    isComplete: watched.isComplete || completes,
  };
  return { next, beats, completes, playback };
}
