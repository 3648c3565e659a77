import { EventBuffer } from '../telemetry/EventBuffer';

let buffer: EventBuffer | null = null;

/** The app's only buffer of feed telemetry, created on first use. */
export function getEventBuffer(): EventBuffer {
  if (!buffer) {
    buffer = new EventBuffer();
    void buffer.start();
  }
  return buffer;
}
