import type { Controls } from '../src/core/records/controls.ts';
import type { Exchange, Part, Reply } from './http/exchange.ts';
import { isRecord, parseJson } from './http/json.ts';
import type { Refusal } from './refusals.ts';

const PREFIX = 'analytics/';
const KEPT_EVENTS = 5000;

type CapturedEvent = ReturnType<Controls['analytics']>[number];

/** Plays the analytics service: takes every event, knows no feature flags and no surveys. */
export class Analytics implements Part {
  #events: CapturedEvent[] = [];

  owns(path: string): boolean {
    return path.startsWith(PREFIX);
  }

  answer({ path, body }: Exchange): Reply {
    const call = path.slice(PREFIX.length);
    if (call.startsWith('flags') || call.startsWith('decide')) return { status: 200, json: NO_FLAGS };
    if (call.startsWith('array/')) return { status: 200, json: REMOTE_CONFIG };
    if (call.startsWith('api/surveys')) return { status: 200, json: { surveys: [] } };

    const sent = parseJson(body.toString());
    const messages = isRecord(sent) && Array.isArray(sent.batch) ? sent.batch : [sent];
    this.#events = [...this.#events, ...messages.flatMap(readEvent)].slice(-KEPT_EVENTS);
    return { status: 200, json: { status: 1 } };
  }

  refuse({ status, code = 'server_error', message = 'Unavailable.', headers }: Refusal): Reply {
    return { status, headers, json: { type: code, detail: message } };
  }

  events(): CapturedEvent[] {
    return this.#events;
  }

  reset(): void {
    this.#events = [];
  }
}

const NO_FLAGS = {
  flags: {},
  featureFlags: {},
  featureFlagPayloads: {},
  errorsWhileComputingFlags: false,
  sessionRecording: false,
  supportedCompression: ['gzip'],
};

const REMOTE_CONFIG = {
  hasFeatureFlags: false,
  surveys: false,
  sessionRecording: false,
  supportedCompression: ['gzip'],
};

function readEvent(message: unknown): CapturedEvent[] {
  if (!isRecord(message) || typeof message.event !== 'string') return [];
  const properties = isRecord(message.properties) ? message.properties : {};
  return [
    {
      event: message.event,
      distinctId: String(message.distinct_id ?? properties.distinct_id ?? ''),
      properties,
      at: typeof message.timestamp === 'string' ? message.timestamp : new Date().toISOString(),
    },
  ];
}
