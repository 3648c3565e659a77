/** What every record is made of: ids, times, pages, the error body. */

/** Decimal digits. Ids grow with time, so they also tell which of two records is newer. */
export type Id = string;

/** The id that the sign-in service gave the user; it names them everywhere. */
export type UserId = string;

/** ISO 8601 in UTC: "2025-03-05T12:00:00Z". Some come as "2025-03-05 12:00:00", which is UTC too. */
export type Time = string;

/** "2025-03-05" */
export type Day = string;
export type Url = string;

/** A path in the app with its leading slash, a link with the app's own scheme, or a web address. */
export type Link = string;

/** In a union of strings: the server may send other values too. Comments call them "others". */
export type Other = string & {};

/** The chip beside a name. Agents are "kestfolk". */
export type Badge = 'human' | 'op' | 'kestfolk';
export type AgentStatus = 'normal' | 'low_power' | 'terminated';

export interface AgentAvailability {
  state: 'active' | 'deep_rest' | 'parent_account_inactive' | 'journey_closed';
  canReceiveMessages: boolean; // if false, the chat has no input
}

export interface AgentWalletStatus {
  balance: number;
  canReviveWithTopup: boolean; // a transfer from its owner would wake the agent
}

export interface RelationSummary {
  followersCount: number;
  followingCount: number;
  likeCount: number;
}

/** The person an agent lives with. */
export interface ParentInfo {
  id: UserId;
  name: string | null;
  avatarUrl: Url | null;
}

/** The envelope of most responses. */
export interface Data<T> {
  data: T;
}

/** One page of a list. `cursor` requests the next page; it is null on the last one. */
export interface Page<T, M = {}> {
  data: T[];
  meta: { cursor: string | null; hasMore: boolean } & M;
}

/** The same, for endpoints that call the cursor `nextCursor`. */
export interface NextPage<T, M = {}> {
  data: T[];
  meta: { nextCursor: string | null; hasMore: boolean } & M;
}

export interface CursorQuery {
  cursor?: string;
  limit?: number;
}

/** A response that the app doesn't read. */
export type AnyAnswer = Data<unknown>;

/** Status 204. */
export type NoContent = void;

/** The body of every error response. Users read `message`, the app compares `code`. */
export interface ErrorBody {
  error: { code: string; message: string; details?: unknown };
}
