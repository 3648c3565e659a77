import { isRecord } from '@/core/format/untyped';
import type { TelemetryEvent } from '@/core/records/contents';
import { getAuthIdentity, subscribeToIdentity } from '@/core/session/identity';
import { persistFields } from '@/core/stores/persisted';

const persisted = persistFields({ events: 'telemetry-event-queue-v3', owner: 'telemetry-event-queue-owner' });

const currentOwner = () => getAuthIdentity().identity ?? 'guest';

const identityKnown = () =>
  new Promise<void>((resolve) => {
    if (getAuthIdentity().initialized) return resolve();
    const stop = subscribeToIdentity(() => {
      stop();
      resolve();
    });
  });

const isEvent = (value: unknown): value is TelemetryEvent =>
  isRecord(value) && typeof value.eventId === 'string';

/** The events that outlive the process, with the user whose they are. */
export const savedQueue = {
  /** Reads and removes them. Those of another user are dropped. */
  async take(): Promise<TelemetryEvent[]> {
    await identityKnown();
    let events: TelemetryEvent[] = [];
    await persisted.hydrate((textOf) => {
      const stored: unknown = JSON.parse(textOf('events') ?? 'null');
      const isOwn = (textOf('owner') ?? currentOwner()) === currentOwner();
      if (isOwn && Array.isArray(stored)) events = stored.filter(isEvent);
    });
    await persisted.clear();
    return events;
  },

  /** Tells whether storage took it. An empty queue leaves nothing behind. */
  save(events: readonly TelemetryEvent[]): Promise<boolean> {
    if (events.length === 0) return persisted.clear();
    void persisted.write('owner', currentOwner());
    return persisted.write('events', JSON.stringify(events));
  },
};
