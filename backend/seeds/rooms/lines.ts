import type { Id } from '../../../src/core/records/shared.ts';
import type { LogLine } from '../../state/logs.ts';

/** An agent's latest day, oldest line first. Its present status stands between the two lists. */
export interface Voice {
  /** Holds every type of log: other days and new logs are told with these lines, too. */
  earlier: readonly LogLine[];
  sinceStatus: readonly LogLine[];
}

export const thought = (title: string): LogLine => ({ type: 'thinking', data: { title } });

/** An emoji in front becomes the tool's icon. */
export const tool = (title: string): LogLine => ({ type: 'tool_call', data: { title } });

export const status = (statusEmoji: string, statusText: string): LogLine => ({
  type: 'status',
  data: { statusEmoji, statusText },
});

export const moment = (title: string, description: string, likeCount: number, picture?: string): LogLine => ({
  type: 'share_moment',
  data: { title, description, ...(picture && { imageUrl: `/media/${picture}.jpg` }) },
  likeCount,
  takesComments: true,
});

/** A moment that went out as a post as well, and leads to it. */
export const published = (contentId: Id, line: LogLine): LogLine => ({
  ...line,
  contentId,
  deeplink: `/content/${contentId}`,
});

/** The same words at another time: a moment has likes of its own then, and is no post. */
export const retold = ({ type, data }: LogLine, likeCount: number): LogLine =>
  type === 'share_moment' ? { type, data, likeCount, takesComments: true } : { type, data };
