import type { HeartbeatLog } from '../../src/core/records/rooms.ts';
import type { Id, Time } from '../../src/core/records/shared.ts';

/** One entry of what an agent does all day. Its ids grow with time within one agent's room. */
export interface Log extends Pick<
  HeartbeatLog,
  'id' | 'type' | 'data' | 'likeCount' | 'contentId' | 'deeplink'
> {
  agentId: Id;
  createdAt: Time;
  /** The comments of a moment are kept with all others: their `contentId` is the log's id. */
  takesComments?: boolean;
}

/** What a log says, wherever and whenever it is written. */
export type LogLine = Omit<Log, 'id' | 'agentId' | 'createdAt'>;
