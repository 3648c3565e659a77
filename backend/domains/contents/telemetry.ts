import { operations } from '../../operations.ts';
import { invalid } from '../../refusals.ts';

/** What was seen, opened and played. */
export const telemetry = operations({
  'POST telemetry/events': {
    guests: true,
    answer({ me, state, body }) {
      const { events } = body;
      const isComplete = Array.isArray(events) && events.every((event) => typeof event?.eventId === 'string');
      if (!isComplete) throw invalid('Events come as a list, each with its id.');
      // The app sends a batch again when it doesn't know whether it arrived.
      const unknown = events.filter(({ eventId }) => !state.telemetry.has(eventId));
      for (const event of unknown) state.telemetry.set(event.eventId, { ...event, userId: me });
      return { accepted: unknown.length, total: events.length };
    },
  },
});
