/*
 * Gives tests and developers a hold on the running server. The record built here closes over the
 * server's parts, so each switch acts on the same state, live connections and storage that
 * requests use. The endpoint holds such a record by name: it finds a switch by the rest of the
 * path, reads the body as its argument, calls it and turns the outcome into a reply.
 */
import type { Controls } from '../../src/core/records/controls.ts';
import type { Analytics } from '../analytics.ts';
import type { SessionTokens } from '../auth/sessionTokens.ts';
import { letOthersAct } from '../domains/otherSide.ts';
import type { Exchange, Part, Reply } from '../http/exchange.ts';
import type { Live } from '../live.ts';
import type { Refusal } from '../refusals.ts';
import { reseed } from '../seeds/index.ts';
import type { State } from '../state.ts';
import type { ObjectStorage } from '../storage/objectStorage.ts';
import type { StorageEndpoint } from '../storage/storageEndpoint.ts';
import type { ScriptedAnswers } from './scriptedAnswers.ts';
import { readArgument } from './switchArguments.ts';

interface Switched {
  state: State;
  live: Live;
  tokens: SessionTokens;
  storage: ObjectStorage;
  storageEndpoint: StorageEndpoint;
  scriptedAnswers: ScriptedAnswers;
  analytics: Analytics;
}

/** What tests and developers can change while the server runs. */
export const switchesOf = (server: Switched): Controls => ({
  reset(seed) {
    reseed(server.state, seed);
    server.live.endOutages();
    server.tokens.reset();
    server.storage.reset();
    server.storageEndpoint.reset();
    server.scriptedAnswers.reset();
    server.analytics.reset();
  },
  next: (rule) => server.scriptedAnswers.add(rule),
  // Whatever remains besides the name and the payload says who receives the event.
  emit: ({ name, payload, ...recipients }) => server.live.emit(recipients, name, payload),
  disconnect: (sockets) => server.live.disconnect(sockets),
  token: (change) => server.tokens.change(change),
  // One call can send an event, write raw text and then end the stream, so closing has to come
  // last. An empty raw block is still written, since only undefined skips it.
  oracle({ user, send, rawBlock, close }) {
    for (const stream of server.live.oracleStreams.of(user)) {
      if (send) stream.send(send);
      if (rawBlock !== undefined) stream.write(rawBlock);
      if (close) stream.close(close);
    }
  },
  storage: (rule) => server.storageEndpoint.addRule(rule),
  act: (step) => letOthersAct(server.state, server.live, step),
  set: ({ record, id, fields }) => server.state.set(record, id, fields),
  clock: (now) => server.state.clock.move(now),
  requests: (match) => server.scriptedAnswers.requests(match),
  analytics: () => server.analytics.events(),
});

const PREFIX = 'control/';

/** Declared as a method, so that switches of every argument fit. */
interface AnySwitch {
  turn(argument: unknown): unknown;
}

/** The switches over HTTP: `POST /control/<name>` with the argument as JSON body. */
export class SwitchEndpoint implements Part {
  readonly #switches: ReadonlyMap<string, AnySwitch['turn']>;

  constructor(controls: Controls) {
    const switches: Record<string, AnySwitch['turn']> = { ...controls };
    // A map finds only the switches themselves. A plain object would also answer to inherited
    // names such as "toString".
    this.#switches = new Map(Object.entries(switches));
  }

  owns(path: string): boolean {
    return path.startsWith(PREFIX);
  }

  answer({ method, path, body }: Exchange): Reply {
    const turn = this.#switches.get(path.slice(PREFIX.length));
    if (!turn || method !== 'POST') return this.refuse({ status: 404, message: 'There is no such switch.' });
    try {
      // An empty body stands for no argument, because parsing it as JSON would throw.
      const result = turn(body.length === 0 ? undefined : readArgument(body.toString()));
      return result === undefined ? { status: 204, empty: true } : { status: 200, json: result };
    } catch (error) {
      // Unreadable JSON and an error thrown inside a switch both end here as a 400.
      return this.refuse({ status: 400, message: error instanceof Error ? error.message : String(error) });
    }
  }

  refuse({ status, message }: Refusal): Reply {
    return { status, json: { error: { code: 'SWITCH_FAILED', message } } };
  }
}
