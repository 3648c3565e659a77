/*
 * Lets people list, write, re-scope and delete posts. A new post is checked in full, stored as
 * pending and answered at once; a timer on the state's clock then calls approve, which alone tells
 * the mentioned people. Changing and deleting share one ownership check, which runs before
 * anything is touched. Every handler works on the maps in state, so a later step sees whatever
 * changed in between.
 */
import type { UserPostMedia } from '../../../src/core/records/contents.ts';
import type { Id, Url, UserId } from '../../../src/core/records/shared.ts';
import type { Live } from '../../live.ts';
import { operations } from '../../operations.ts';
import { forbidden, invalid } from '../../refusals.ts';
import type { Content } from '../../state/contents.ts';
import type { State } from '../../state.ts';
import type { ObjectStorage } from '../../storage/objectStorage.ts';
import { commentsOn } from '../comments/commentViews.ts';
import { namedMentions } from '../comments/mentions.ts';
import { notify } from '../inbox/notify.ts';
import { contentOf, isVisibleTo, userOf } from '../lookups.ts';
import { cut, nextPage } from '../pages.ts';
import { contentDetailFor, feedItemsFor } from './contentViews.ts';
import { newestFirst } from './feed.ts';

const MAX_TEXT_LENGTH = 500;
const MAX_IMAGES = 9;
const MODERATION_MS = 3000;

/** What people write themselves. */
export const posts = operations({
  'GET users/{id}/posts': {
    guests: true,
    answer({ me, state, params, query }) {
      // A signed-in person may write "me" for their own id. For a guest the word is looked up as
      // it stands, like any other id.
      const author = userOf(state, params.id === 'me' && me !== null ? me : params.id);
      // Hidden posts are dropped before the cut, so they take up no places on a page.
      const written = [...state.contents.values()].filter(
        (content) => content.author.id === author.id && isVisibleTo(me, content),
      );
      const { items, next } = cut(written, newestFirst, query);
      return nextPage({ items: feedItemsFor(state, me, items), next });
    },
  },

  'POST users/me/posts': ({ me, state, live, storage, body }) => {
    // Anything but a string counts as no text. Trimming comes first, so surrounding blanks don't
    // use up the limit, and text of blanks alone is empty.
    const text = typeof body.text === 'string' ? body.text.trim() : '';
    if (text.length > MAX_TEXT_LENGTH) throw invalid(`A post has at most ${MAX_TEXT_LENGTH} characters.`);
    const { family, media } = shownAs(storage, body.media ?? []);
    // The family is "text" only when no media came, so a picture or video may stand without words;
    // its text is then stored as null.
    if (!text && family === 'text') throw invalid('A post needs some words or a picture.');
    const named = body.mentions ?? [];
    if (!Array.isArray(named)) throw invalid('The mentions are not a list.');

    // An unacceptable visibility throws while this object is still being built, so a refused post
    // never reaches state.contents.
    const post: Content = {
      family,
      media,
      visibility: checkedVisibility(body.visibility),
      mentions: namedMentions(
        state,
        named.map((mention) => ({ id: mention?.id, type: mention?.entityType })),
      ),
      id: state.newId(),
      author: { kind: 'user', id: me },
      role: 'post',
      title: null,
      text: text || null,
      publishedAt: state.time(),
      moderationStatus: 'pending',
      polls: [],
      externalRef: null,
      mountedWidgets: [],
      counts: { likeCount: 0, bookmarkCount: 0, giftTokenTransferCount: 0, shareCount: 0 },
      viewCount: 0,
      readCount: 0,
      readBy: [],
    };
    state.contents.set(post.id, post);
    // The timer gets the id, not the post: approve looks it up afresh and so respects a deletion
    // or a change of visibility made in the meantime.
    state.clock.after(MODERATION_MS, () => approve(state, live, post.id));
    return { data: contentDetailFor(state, me, post) };
  },

  'PATCH users/me/posts/{id}/visibility': ({ me, state, params, body }) => {
    const post = ownPostOf(state, params.id, me);
    // This sends no news itself. Before approval the new value decides whether approve tells
    // anyone; afterwards, going public notifies nobody.
    post.visibility = checkedVisibility(body.visibility);
    return { data: contentDetailFor(state, me, post) };
  },

  'DELETE users/me/posts/{id}': ({ me, state, params }) => {
    const { id } = ownPostOf(state, params.id, me);
    // Likes are kept by the id of what was liked, so those of each comment have to be forgotten
    // separately from those of the post.
    for (const comment of commentsOn(state, id)) {
      state.comments.delete(comment.id);
      state.likes.forget(comment.id);
    }
    state.likes.forget(id);
    state.bookmarks.forget(id);
    state.feedRepeats.delete(id);
    state.contents.delete(id);
    return { data: null };
  },
});

function ownPostOf(state: State, id: Id, me: UserId): Content {
  const post = contentOf(state, id, me);
  if (post.author.id !== me) throw forbidden('Only its author can change a post.');
  return post;
}

/**
 * There is no default: a missing visibility is refused like an unknown one.
 */
function checkedVisibility(visibility: unknown): Content['visibility'] {
  if (visibility !== 'public' && visibility !== 'self')
    throw invalid('A post is public, or only for its author.');
  return visibility;
}

function shownAs(storage: ObjectStorage, sent: UserPostMedia[]): Pick<Content, 'family' | 'media'> {
  if (!Array.isArray(sent)) throw invalid('The media are not a list.');
  const [first] = sent;
  if (sent.length === 0) return { family: 'text', media: {} };
  // Only a video on its own is taken here. One sent along with a picture goes on to the next check
  // and is refused there, as not every item is an image.
  if (sent.length === 1 && first?.kind === 'video') {
    const { url, width, height, durationSeconds } = first;
    // The ratio is not reduced: 1080 by 1920 becomes "1080:1920". A missing or zero side leaves it
    // undefined.
    const frameRatio = width && height ? `${width}:${height}` : undefined;
    const videoUrl = uploadedPathOf(storage, url);
    return {
      family: 'video',
      media: { videoUrl, frameRatio, durationSeconds: durationSeconds ?? undefined },
    };
  }
  // Nine images pass and ten don't. An empty entry in the list has no kind and is refused too, so
  // the mapping below can rely on real items.
  if (sent.length > MAX_IMAGES || sent.some((item) => item?.kind !== 'image')) {
    throw invalid(`A post has up to ${MAX_IMAGES} photos, or one video.`);
  }
  return { family: 'text_image', media: { images: sent.map(({ url }) => uploadedPathOf(storage, url)) } };
}

/** The app sends the address under the origin that it uses itself. */
function uploadedPathOf(storage: ObjectStorage, url: Url): Url {
  const path = storage.addressOf(/^https?:\/\/[^/]+\/media\/(.+)$/.exec(url)?.[1] ?? '');
  if (path === null) throw invalid('A file of this post has not been uploaded.');
  return path;
}

/** Nobody hears of a post that they could not open. */
function approve(state: State, live: Live, id: Id): void {
  const post = state.contents.get(id);
  // Covers a post deleted while it waited, which is undefined here, as well as one that is no
  // longer pending.
  if (post?.moderationStatus !== 'pending') return;
  post.moderationStatus = 'approved';
  if (post.visibility !== 'public') return;
  // Somebody named twice in a post is told once.
  for (const mentioned of new Set(post.mentions.map((mention) => mention.id))) {
    notify(state, live, mentioned, {
      type: 'mention',
      from: post.author.id,
      body: post.text ?? undefined,
      deeplink: `/content/${id}`,
      thumbnailUrl: post.media.images?.[0],
    });
  }
}
