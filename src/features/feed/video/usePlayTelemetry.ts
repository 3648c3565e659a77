/*
 * Turns the positions of one card's video into telemetry, with one session id shared by its start,
 * heartbeats and completion. The owner calls started whenever playing begins or resumes and
 * reached as the position moves; advance decides what a position means, and the session ref
 * carries the result to the next call.
 */
import { useRef } from 'react';
import { randomId } from '@/core/api/request/randomId';
import type { PlacedItem } from '../card/feedCard';
import { getEventBuffer } from '../shared/getEventBuffer';
import { buildFeedAttribution } from '../telemetry/feedTelemetry';
import { advance, type Watched } from './playRules';

/** Reports the playing of one card's video: its start once, a heartbeat every five seconds, its end once. */
export function usePlayTelemetry({ item, feedPosition = null, feedSurface }: PlacedItem) {
  // Null until the first start. It is kept in a ref because it changes with playback and nothing
  // drawn depends on it.
  const session = useRef<{ id: string; watched: Watched } | null>(null);
  const attribution = buildFeedAttribution(item, feedPosition);
  // A missing duration becomes 0, for which advance gives a completion rate of 0, so such a video
  // sends heartbeats but no completion.
  const durationMs = Math.max(0, Math.round((item.durationSeconds ?? 0) * 1000));

  return {
    /** Whatever lies before this position was watched elsewhere, or has been counted. */
    started(positionMs: number) {
      const former = session.current;
      const id = former?.id ?? randomId('play', '-');
      // Resuming keeps the id and the completion but moves the mark. With the mark at 5000 and a
      // resume at 13000, the next heartbeat is due at 18000, and the 8 seconds between are not
      // counted.
      session.current = {
        id,
        watched: { markMs: positionMs, isComplete: former?.watched.isComplete ?? false },
      };
      if (!former) getEventBuffer().trackPlayStart(item.id, feedSurface, id, attribution);
    },
    reached(positionMs: number) {
      if (!session.current) return;
      const { id, watched } = session.current;
      const { next, beats, completes, playback } = advance(watched, positionMs, durationMs);
      session.current = { id, watched: next };
      const report = { ...playback, playbackSessionId: id };
      // One position can cause both events, and they then carry the same report: from a mark of 13
      // seconds, a step to 19 in a 20-second video is both a beat and the end.
      if (beats) getEventBuffer().trackPlayHeartbeat(item.id, feedSurface, report, attribution);
      if (completes) getEventBuffer().trackPlayComplete(item.id, feedSurface, report, attribution);
    },
  };
}
