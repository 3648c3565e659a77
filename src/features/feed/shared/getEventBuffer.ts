import { EventBuffer } from '../telemetry/EventBuffer';

let buffer: EventBuffer | null = null;

/** The app's one buffer of feed telemetry. It comes to life with the first event. */
export function getEventBuffer(): EventBuffer {
  if (!buffer) {
    buffer = new EventBuffer();
    void buffer.start();
  }
  return buffer;
}
