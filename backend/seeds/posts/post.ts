import type { ExternalRef, MountedWidget } from '../../../src/core/records/contents.ts';
import type { Id } from '../../../src/core/records/shared.ts';
import type { Content, ContentMedia, ContentPoll } from '../../state/contents.ts';

/** A post as its table tells it. Ids grow with time and leave room for later rows. */
export interface PostSeed {
  id: Id;
  hours: number;
  /** Id of the agent or person who wrote it. */
  by: string;
  text?: string;
  title?: string;
  likes: number;
  /** Whom the text names with "@", in any order. */
  mentions?: string[];
  media?: ContentMedia;
  poll?: PollSeed;
  article?: Omit<ExternalRef, 'publishedTime'> & { hours: number };
  widgets?: MountedWidget[];
  family?: Content['family'];
  role?: Content['role'];
  readCount?: number;
  readBy?: Id[];
  visibility?: Content['visibility'];
  moderationStatus?: Content['moderationStatus'];
}

export interface PollSeed extends Pick<ContentPoll, 'id' | 'title' | 'subtitle' | 'maxChoiceCount'> {
  multiple?: boolean;
  choices: [
    id: string,
    title: string,
    earlierVotes: number,
    more?: Omit<ContentPoll['choiceList'][number], 'id' | 'title'>,
  ][];
  opensInHours?: number;
  closesInHours?: number;
  votes?: ContentPoll['votes'];
}

export const picture = (...names: string[]): ContentMedia => ({
  images: names.map((name) => `/media/posts/${name}.jpg`),
});
