import Constants from 'expo-constants';
import { analytics } from '@/core/analytics/analytics';
import { postTelemetryEvents } from '@/core/api/content';
import { randomId } from '@/core/api/request/randomId';
import type { TelemetryEvent } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import { messageOf } from '@/core/session/authDiagnostics';
import { currentSessionEpoch, subscribeToIdentity } from '@/core/session/identity';
import { beforeSignOut } from '@/core/session/signOut';
import { appState } from '@/platform/app/appState';
import { savedQueue } from './savedQueue';

/** Which delivery of a content an event is about. */
export interface FeedAttribution {
  feedRequestId: string;
  impressionId: string;
  candidateSource?: string;
  position: number;
}

export type Playback = NonNullable<TelemetryEvent['playback']>;
export type ImpressionEndReason = 'viewability_exit' | 'screen_blur' | 'app_background' | 'unmount';

export interface TrackInput extends Pick<TelemetryEvent, 'eventType' | 'contentId' | 'agentId' | 'playback'> {
  surface: string;
  attribution?: FeedAttribution;
  metadata?: Readonly<Record<string, unknown>>;
  eventId?: string;
}

/** A card counts as seen when so much of it is on the screen. */
export const VIEWABLE_PERCENT = 60;

/** The oldest of more unsent events are dropped: on Android all that the app stores shares a few megabytes. */
const MAX_UNSENT_EVENTS = 1000;

/** The server keeps events only of ids made of digits. */
export const isTrackedId = (id: Id): boolean => /^\d+$/.test(id);

const log = (step: string, details: object) => console.info(`[telemetry] ${step}`, details);

/** Collects what the user sees, opens and plays, and posts it in batches. A failed batch goes with the next one. */
export class EventBuffer {
  readonly #maxBufferSize: number;
  readonly #flushIntervalMs: number;
  #queue: TelemetryEvent[] = [];
  /** The batch that is being posted. */
  #batch: TelemetryEvent[] = [];
  #flushing: Promise<void> | null = null;
  /** A full buffer waits for the timer then, or each further event would burden a server that is down. */
  #hasFailed = false;
  #isRestoring = false;
  #stops: (() => void)[] = [];

  constructor({ maxBufferSize = 50, flushIntervalMs = 30_000 } = {}) {
    this.#maxBufferSize = maxBufferSize;
    this.#flushIntervalMs = flushIntervalMs;
  }

  get size(): number {
    return this.#queue.length;
  }

  async start(): Promise<void> {
    if (this.#stops.length > 0) return;
    let epoch = currentSessionEpoch();
    const timer = setInterval(() => void this.flush(), this.#flushIntervalMs);
    this.#stops = [
      () => clearInterval(timer),
      appState.subscribe((phase) => {
        if (phase === 'active') return;
        void this.persistBuffer();
        void this.flush();
      }),
      beforeSignOut(() => this.#drain()),
      // What could not be sent in time must not go out under the next user.
      subscribeToIdentity(() => {
        if (epoch === currentSessionEpoch()) return;
        epoch = currentSessionEpoch();
        this.#queue = [];
        this.#batch = [];
        void savedQueue.save([]);
      }),
    ];

    const startEpoch = epoch;
    this.#isRestoring = true;
    const restored = await savedQueue.take();
    this.#isRestoring = false;
    if (startEpoch === epoch) this.#queue = [...restored, ...this.#queue];
  }

  async stop(): Promise<void> {
    for (const stop of this.#stops.splice(0)) stop();
    await this.#drain();
  }

  /** Saves the batch under way too: the app may be stopped before its answer. The server ignores repeats. */
  async persistBuffer(): Promise<void> {
    const events = [...this.#batch, ...this.#queue];
    if (events.length > 0 && !this.#isRestoring) await savedQueue.save(events);
  }

  track({
    eventType,
    contentId,
    agentId,
    surface,
    attribution,
    playback,
    metadata,
    eventId,
  }: TrackInput): void {
    const { feedRequestId, impressionId, candidateSource, position } = attribution ?? {};
    this.#queue.push({
      eventId: eventId ?? randomId('event', '-'),
      eventType,
      timestamp: Date.now(),
      metadata: { ...metadata, surface, agentId, candidateSource, position },
      contentId,
      agentId,
      feedRequestId,
      impressionId,
      playback,
    });
    const hasAttribution = Boolean(feedRequestId || impressionId);
    log('track', {
      eventType,
      contentId,
      surface,
      hasAttribution,
      hasPlayback: !!playback,
      queueSize: this.size,
    });
    if (this.size >= this.#maxBufferSize && !this.#hasFailed) void this.flush();
  }

  trackPlayStart(
    contentId: Id,
    surface: string,
    playbackSessionId: string,
    attribution?: FeedAttribution,
  ): void {
    const playback = {
      positionMs: 0,
      durationMs: 0,
      completionRate: 0,
      watchedSecondsDelta: 0,
      playbackSessionId,
    };
    this.#trackContent({ eventType: 'play_start', contentId, surface, attribution, playback });
  }

  trackPlayHeartbeat(
    contentId: Id,
    surface: string,
    playback: Playback,
    attribution?: FeedAttribution,
  ): void {
    if (playback.watchedSecondsDelta <= 0) return;
    this.#trackContent({ eventType: 'play_heartbeat', contentId, surface, attribution, playback });
  }

  trackPlayComplete(contentId: Id, surface: string, playback: Playback, attribution?: FeedAttribution): void {
    this.#trackContent({ eventType: 'play_complete', contentId, surface, attribution, playback });
  }

  trackImpression(contentId: Id, surface: string, attribution: FeedAttribution): void {
    this.#trackContent({ eventType: 'impression', contentId, surface, attribution });
  }

  /** Goes to product analytics only. */
  trackImpressionDuration(
    contentId: Id,
    surface: string,
    attribution: FeedAttribution,
    seconds: number,
    reason: ImpressionEndReason,
  ): void {
    if (!Number.isFinite(seconds) || seconds <= 0) return;
    analytics.track('content_impression_duration', {
      contentId,
      surface,
      ...attribution,
      duration_seconds: seconds,
      ended_reason: reason,
      visibility_threshold_percent: VIEWABLE_PERCENT,
    });
  }

  trackClick(contentId: Id, surface: string, attribution?: FeedAttribution): void {
    this.#trackContent({ eventType: 'click', contentId, surface, attribution });
  }

  trackProfileVisit(agentId: Id, surface: string): void {
    if (!isTrackedId(agentId)) return;
    this.track({ eventType: 'profile_visit', agentId, surface });
    analytics.track('agent_profile_visit', { agentId, surface });
  }

  /** Posts a batch, and never fails. */
  async processEvents(events: TelemetryEvent[]): Promise<{ isSent: boolean; details: object }> {
    const request = { mode: 'post', batchSize: events.length };
    const { executionEnvironment } = Constants;
    log('process.request', { ...request, executionEnvironment, telemetryEnabled: true });
    try {
      const answer = await postTelemetryEvents({ events });
      const details = { ...request, accepted: answer?.accepted, total: answer?.total };
      log('process.response', details);
      return { isSent: true, details };
    } catch (error) {
      const details = { ...request, error: messageOf(error) };
      log('process.error', details);
      return { isSent: false, details };
    }
  }

  async flush(): Promise<void> {
    if (this.#flushing || this.#isRestoring || this.size === 0) return;
    this.#flushing = this.#sendQueue();
    await this.#flushing;
    this.#flushing = null;
  }

  async #drain(): Promise<void> {
    await this.#flushing;
    await this.flush();
  }

  async #sendQueue(): Promise<void> {
    let due = this.size;
    do {
      await this.#sendBatch();
      due -= this.#maxBufferSize;
    } while (due > 0 && this.size > 0 && !this.#hasFailed);
  }

  async #sendBatch(): Promise<void> {
    this.#batch = this.#queue.splice(0, this.#maxBufferSize);
    const { executionEnvironment } = Constants;
    log('flush.start', { batchSize: this.#batch.length, queueRemaining: this.size, executionEnvironment });
    const { isSent, details } = await this.processEvents(this.#batch);
    this.#hasFailed = !isSent;
    // Read anew: a change of user has emptied it.
    if (!isSent) this.#queue = [...this.#batch, ...this.#queue].slice(-MAX_UNSENT_EVENTS);
    this.#batch = [];
    await savedQueue.save(this.#queue);
    log(isSent ? 'flush.success' : 'flush.retry_scheduled', details);
  }

  /** Queues an event about a content, and sends its twin to product analytics. */
  #trackContent(input: TrackInput): void {
    const { eventType, contentId, surface, attribution, playback } = input;
    this.track(input);
    analytics.track(`content_${eventType}`, { contentId, surface, ...attribution, ...playback });
  }
}
