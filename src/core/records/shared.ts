/** What every record is made of: ids, times, pages, the error body. */

export type Id = string; // decimal digits
export type UserId = string; // the hosted-auth user id
export type Time = string; // ISO 8601 with Z
export type Day = string; // "YYYY-MM-DD"
export type Url = string;
export type Link = string; // in-app path with its leading slash, app-scheme link or web URL
export type Other = string & {}; // any other value, treated as the comment says
export type Badge = 'human' | 'op' | 'kestfolk';
export type AgentStatus = 'normal' | 'low_power' | 'terminated';
export interface AgentAvailability {
  state: 'active' | 'deep_rest' | 'parent_account_inactive' | 'journey_closed';
  canReceiveMessages: boolean;
} // false disables the composer
export interface AgentWalletStatus {
  balance: number;
  canReviveWithTopup: boolean;
}
export interface RelationSummary {
  followersCount: number;
  followingCount: number;
  likeCount: number;
}
export interface ParentInfo {
  id: UserId;
  name: string;
  avatarUrl: Url | null;
} // the person an agent lives with
export interface Data<T> {
  data: T;
}
export interface Page<T, M = {}> {
  data: T[];
  meta: { cursor: string | null; hasMore: boolean } & M;
}
export interface NextPage<T, M = {}> {
  data: T[];
  meta: { nextCursor: string | null; hasMore: boolean } & M;
}
export interface CursorQuery {
  cursor?: string;
  limit?: number;
}
export type AnyAnswer = Data<unknown>;
export type NoContent = void;
export interface ErrorBody {
  error: { code: string; message: string; details?: unknown };
}
