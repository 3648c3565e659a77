import type { Server as HttpServer } from 'node:http';
import { Server, type DefaultEventsMap, type Socket } from 'socket.io';
import type { Id, UserId } from '../src/core/records/shared.ts';
import type {
  AgentRoomNamespace,
  HomeSessionEvent,
  HomeSessionNamespace,
  NotificationsNamespace,
} from '../src/core/records/sockets.ts';
import type { OracleStreamEvent } from '../src/core/records/stream.ts';
import { originOf } from './http/exchange.ts';
import { isRecord, toJson } from './http/json.ts';
import { growingIds } from './ids.ts';
import { OracleStreams } from './oracleStreams.ts';

interface Namespaces {
  notifications: NotificationsNamespace;
  'home-session': HomeSessionNamespace;
  'agent-room': AgentRoomNamespace;
}
type NamespaceName = keyof Namespaces;
type EventsOf<Name extends NamespaceName> = Namespaces[Name]['toApp'];
type Envelope = Pick<HomeSessionEvent, 'agentId' | 'eventId' | 'timelineTs'>;
/** An event of a chat; agent, event id and time are added when they are left out. */
export type ChatEvent = LooseEnvelope<HomeSessionEvent>;
type LooseEnvelope<Event> = Event extends Envelope ? Omit<Event, keyof Envelope> & Partial<Envelope> : never;

/** Whom an event concerns: with an agent, only sockets that joined its chat or room. */
export interface Recipients {
  namespace: NamespaceName;
  user?: UserId;
  agentId?: Id;
}

/** What the server knows about one socket. */
interface Connection {
  user: UserId;
  origin: string;
}
type LiveSocket = Socket<DefaultEventsMap, DefaultEventsMap, DefaultEventsMap, Connection>;

/** While the network is down for some, their new connections fail. */
interface Outage {
  namespace: string | undefined;
  user: UserId | undefined;
  until: number;
}

interface LiveOptions {
  /** The user of a valid session token, else null. */
  userOf: (token: string) => UserId | null;
  /** The data's clock in milliseconds. */
  now: () => number;
  hearsRoom: (user: UserId, agentId: Id) => boolean;
}

/** Sends events to those they concern, over the sockets and the Oracle's event stream. */
export class Live {
  readonly oracleStreams = new OracleStreams();
  readonly #options: LiveOptions;
  readonly #sockets: Server<DefaultEventsMap, DefaultEventsMap, DefaultEventsMap, Connection>;
  readonly #newEventId = growingIds();
  #outages: Outage[] = [];

  constructor(options: LiveOptions) {
    this.#options = options;
    this.#sockets = new Server({
      cors: { origin: true, credentials: true },
      serveClient: false,
      // Other upgrades on this server belong to the development server behind it.
      destroyUpgrade: false,
    });
    this.#open('notifications', (socket) => this.#passOnReads(socket));
    this.#open('home-session', (socket) => answerJoins(socket, 'join_session', 'leave_session'));
    this.#open('agent-room', (socket) => answerJoins(socket, 'join', 'leave'));
  }

  /** To every connection of one user: `live.toUser('notifications', userId, 'notification:new', record)`. */
  toUser<Name extends NamespaceName, Event extends keyof EventsOf<Name> & string>(
    namespace: Name,
    user: UserId,
    event: Event,
    payload: EventsOf<Name>[Event],
  ): void {
    this.emit({ namespace, user }, event, payload);
  }

  /** To the user's open chat with this agent: `live.toChat(me, agentId, { kind: 'chat_message', payload })`. */
  toChat(user: UserId, agentId: Id, event: ChatEvent): void {
    const now = this.#options.now();
    this.emit({ namespace: 'home-session', user, agentId }, 'session_event', {
      agentId,
      eventId: this.#newEventId(now),
      timelineTs: new Date(now).toISOString(),
      ...event,
    });
  }

  /** To the followers and the owner who are in the agent's room, or to one person in it. */
  toRoom<Event extends keyof EventsOf<'agent-room'> & string>(
    agentId: Id,
    event: Event,
    payload: EventsOf<'agent-room'>[Event],
    user?: UserId,
  ): void {
    // Asked at each event: somebody may follow or unfollow while the room stays open.
    const present = new Set(this.#socketsOf('agent-room', user).map(({ data }) => data.user));
    for (const listener of present) {
      if (listener !== user && !this.#options.hearsRoom(listener, agentId)) continue;
      this.emit({ namespace: 'agent-room', agentId, user: listener }, event, payload);
    }
  }

  toOracle(user: UserId, event: OracleStreamEvent): void {
    for (const stream of this.oracleStreams.of(user)) stream.send(event);
  }

  /** The untyped way, for the switches: tests also send what no real server would. */
  emit({ namespace, user, agentId }: Recipients, event: string, payload: unknown): void {
    for (const socket of this.#socketsOf(namespace, user)) {
      if (agentId !== undefined && namespace !== 'notifications' && !socket.rooms.has(agentId)) continue;
      socket.emit(event, JSON.parse(toJson(payload, socket.data.origin)));
    }
  }

  /** Cuts connections as a lost network does, and may refuse new ones for a while. */
  disconnect(sockets: { namespace?: string; user?: UserId; refuseForMs?: number }): void {
    const { namespace, user, refuseForMs = 0 } = sockets;
    for (const name of namespace === undefined ? namespaceNames : [namespace]) {
      for (const socket of this.#socketsOf(name, user)) socket.conn.close();
    }
    if (refuseForMs > 0) this.#outages.push({ namespace, user, until: Date.now() + refuseForMs });
  }

  endOutages(): void {
    this.#outages = [];
  }

  owns(path: string): boolean {
    return path.startsWith('socket.io/');
  }

  attach(server: HttpServer): void {
    this.#sockets.attach(server);
  }

  async close(): Promise<void> {
    this.oracleStreams.closeAll();
    await this.#sockets.close();
  }

  #open(name: NamespaceName, onConnection: (socket: LiveSocket) => void): void {
    this.#sockets
      .of(`/${name}`)
      .use((socket, next) => {
        const { token } = socket.handshake.auth;
        const user = typeof token === 'string' ? this.#options.userOf(token) : null;
        if (user === null) return next(new Error('UNAUTHORIZED'));
        if (this.#isOut(name, user)) return next(new Error('UNAVAILABLE'));
        socket.data.user = user;
        socket.data.origin = originOf(socket.request);
        next();
      })
      .on('connection', onConnection);
  }

  #socketsOf(namespace: string, user: UserId | undefined): LiveSocket[] {
    // The library would make up a namespace that it doesn't know.
    if (!namespaceNames.some((name) => name === namespace))
      throw new Error(`There are no "${namespace}" sockets.`);
    const sockets = [...this.#sockets.of(`/${namespace}`).sockets.values()];
    return user === undefined ? sockets : sockets.filter(({ data }) => data.user === user);
  }

  #isOut(namespace: string, user: UserId): boolean {
    const now = Date.now();
    return this.#outages.some(
      (outage) =>
        outage.until > now && (outage.namespace ?? namespace) === namespace && (outage.user ?? user) === user,
    );
  }

  /** What one device marks as read, the user's other devices learn. */
  #passOnReads(socket: LiveSocket): void {
    socket.on('notification:mark-read', (payload: unknown) => {
      const notificationIds = isRecord(payload) ? payload.notificationIds : [];
      for (const other of this.#socketsOf('notifications', socket.data.user)) {
        if (other !== socket) other.emit('notification:read', { notificationIds });
      }
    });
  }
}

const namespaceNames: readonly NamespaceName[] = ['notifications', 'home-session', 'agent-room'];

/** A chat is joined by the bare agent id, a room by a record that holds it; both forms work for both. */
function answerJoins(socket: LiveSocket, joinEvent: string, leaveEvent: string): void {
  const agentOf = (payload: unknown) => {
    const agentId = isRecord(payload) ? payload.agentId : payload;
    return typeof agentId === 'string' ? agentId : null;
  };
  socket.on(joinEvent, async (payload: unknown, acknowledge: unknown) => {
    const agentId = agentOf(payload);
    if (agentId === null) return;
    await socket.join(agentId);
    if (joinEvent === 'join_session') socket.emit('joined', { agentId });
    if (typeof acknowledge === 'function') acknowledge({ agentId });
  });
  socket.on(leaveEvent, async (payload: unknown) => {
    const agentId = agentOf(payload);
    if (agentId !== null) await socket.leave(agentId);
  });
}
