import { fetchAgentContents, fetchAgentProfile } from '@/core/api/content';
import type { Held } from '@/core/lists/pagedList';
import { listPage } from '@/core/lists/pages';
import type { Id } from '@/core/records/shared';
import {
  EMPTY_ALBUM_SOURCE,
  extractAlbumPhotos,
  oldestPublishedAt,
  portraitAlbumPhoto,
  visibleAlbumPhotos,
  type AlbumPhoto,
  type AlbumSource,
  type AlbumSourceState,
} from './albumRules';

const CONTENTS_PER_PAGE = 30;

/** One source with the place where it goes on; also a single page of it. */
interface AlbumTrack {
  state: AlbumSourceState;
  nextCursor: string | null;
}

const EMPTY_TRACK: AlbumTrack = { state: EMPTY_ALBUM_SOURCE, nextCursor: null };

/** What one load has brought, or all loads together. A source that wasn't asked or didn't answer is null. */
export interface AlbumPages extends Record<AlbumSource, AlbumTrack | null> {
  portrait: AlbumPhoto | null;
  /** A further page failed in the latest load. */
  hasFailed: boolean;
}

async function fetchSourcePage(agentId: Id, source: AlbumSource, cursor: string | null): Promise<AlbumTrack> {
  const contentRole = source === 'moment' ? 'moment' : undefined;
  const page = await fetchAgentContents(agentId, { cursor, limit: CONTENTS_PER_PAGE, contentRole });
  const { next } = listPage(page.contents, page);
  // A server that repeats itself has come to the end.
  const nextCursor = next === cursor ? null : next;
  return {
    nextCursor,
    state: {
      photos: extractAlbumPhotos(page.contents, source),
      oldestLoadedAt: oldestPublishedAt(page.contents),
      hasMore: nextCursor !== null,
    },
  };
}

/** Only the unfiltered source is needed; the album does without the other and without the portrait. */
export async function fetchFirstPages(agentId: Id): Promise<AlbumPages> {
  const [work, moment, profile] = await Promise.all([
    fetchSourcePage(agentId, 'work', null),
    fetchSourcePage(agentId, 'moment', null).catch(() => null),
    fetchAgentProfile(agentId).catch(() => null),
  ]);
  return { work, moment, portrait: portraitAlbumPhoto(profile?.avatarUrl), hasFailed: false };
}

/** The album's cursor holds those of the sources that have more. */
function albumCursor(tracks: Record<AlbumSource, AlbumTrack>): string | null {
  const cursors = new URLSearchParams();
  for (const [source, { nextCursor }] of Object.entries(tracks)) {
    if (nextCursor !== null) cursors.set(source, nextCursor);
  }
  return cursors.toString() || null;
}

export async function fetchFurtherPages(agentId: Id, cursor: string): Promise<AlbumPages> {
  const cursors = new URLSearchParams(cursor);
  const pageOf = (source: AlbumSource) =>
    cursors.has(source) ? fetchSourcePage(agentId, source, cursors.get(source)).catch(() => null) : null;
  const [work, moment] = await Promise.all([pageOf('work'), pageOf('moment')]);
  const hasFailed = (cursors.has('work') && !work) || (cursors.has('moment') && !moment);
  return { work, moment, portrait: null, hasFailed };
}

/** Without a page the track stays as it is, and is asked again with the same cursor. */
function appendTrack(track: AlbumTrack, page: AlbumTrack | null): AlbumTrack {
  if (!page) return track;
  return {
    nextCursor: page.nextCursor,
    state: {
      photos: [...track.state.photos, ...page.state.photos],
      oldestLoadedAt: page.state.oldestLoadedAt ?? track.state.oldestLoadedAt,
      hasMore: page.state.hasMore,
    },
  };
}

export function joinPages(held: AlbumPages | null, pages: AlbumPages): Held<AlbumPhoto, AlbumPages> {
  const work = appendTrack(held?.work ?? EMPTY_TRACK, pages.work);
  const moment = appendTrack(held?.moment ?? EMPTY_TRACK, pages.moment);
  return {
    items: visibleAlbumPhotos(work.state, moment.state),
    extra: { work, moment, portrait: held?.portrait ?? pages.portrait, hasFailed: pages.hasFailed },
    next: albumCursor({ work, moment }),
  };
}
