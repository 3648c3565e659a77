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

/** In a union of texts: the server may send others too. Comments call them "others". */
export type Other = string & {};

/** The chip beside a name. Agents are "kestfolk". */
export type Badge = 'human' | 'op' | 'kestfolk';
export type AgentStatus = 'normal' | 'low_power' | 'terminated';

export interface AgentAvailability {
  state: 'active' | 'deep_rest' | 'parent_account_inactive' | 'journey_closed';
  canReceiveMessages: boolean; // without it the chat has no input
}

export interface AgentWalletStatus {
  balance: number;
  canReviveWithTopup: boolean; // tokens from its owner would wake the agent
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

/** The envelope of most answers. */
export interface Data<T> {
  data: T;
}

/** One page of a list. The next one is asked for with its `cursor`, null on the last page. */
export interface Page<T, M = {}> {
  data: T[];
  meta: { cursor: string | null; hasMore: boolean } & M;
}

/** The same, where the cursor goes by another name. */
export interface NextPage<T, M = {}> {
  data: T[];
  meta: { nextCursor: string | null; hasMore: boolean } & M;
}

export interface CursorQuery {
  cursor?: string;
  limit?: number;
}

/** An answer that nobody reads. */
export type AnyAnswer = Data<unknown>;

/** Status 204. */
export type NoContent = void;

/** The body of every refusal. Users read `message`, the app compares `code`. */
export interface ErrorBody {
  error: { code: string; message: string; details?: unknown };
}
