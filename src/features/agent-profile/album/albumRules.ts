import { isHttpUrl } from '@/core/format/httpUrl';
import { inGroupsOf } from '@/core/format/inGroupsOf';
import { dayKeyToLocalDate, localDay } from '@/core/format/localDay';
import { parseServerTimestampMs } from '@/core/format/time';
import type { FeedItem } from '@/core/records/contents';
import type { Day, Id, Time, Url } from '@/core/records/shared';

/** All of an agent's contents, and its moments alone. */
export type AlbumSource = 'work' | 'moment';

export type AlbumContent = Pick<
  FeedItem,
  'id' | 'images' | 'presentationFamily' | 'thumbnailUrl' | 'publishedAt' | 'title'
>;

export interface AlbumPhoto {
  key: string;
  url: Url;
  contentId: Id;
  source: AlbumSource | 'portrait';
  publishedAt: Time;
  title: string | null;
}

export interface AlbumSourceState {
  photos: readonly AlbumPhoto[];
  /** How far back the source has been read, whether or not the content there had a photo. */
  oldestLoadedAt: Time | null;
  hasMore: boolean;
}

export const EMPTY_ALBUM_SOURCE: AlbumSourceState = { photos: [], oldestLoadedAt: null, hasMore: false };

export interface AlbumDayGroup {
  dayKey: Day;
  /** The local midnight. */
  date: Date;
  photos: AlbumPhoto[];
}

export const PHOTOS_PER_ROW = 3;

const instantOf = (time: Time): number => parseServerTimestampMs(time) ?? 0;

export function portraitAlbumPhoto(url: Url | null | undefined): AlbumPhoto | null {
  if (!url || !isHttpUrl(url)) return null;
  return {
    key: 'portrait:current',
    url,
    contentId: 'portrait',
    source: 'portrait',
    publishedAt: '',
    title: null,
  };
}

/** The cover of a film or a sound is no photo. */
export function albumPhotoUrls({ images, presentationFamily, thumbnailUrl }: AlbumContent): Url[] {
  const urls = (images ?? []).filter(isHttpUrl);
  if (urls.length > 0) return urls;
  return presentationFamily === 'text_image' && thumbnailUrl && isHttpUrl(thumbnailUrl) ? [thumbnailUrl] : [];
}

export const extractAlbumPhotos = (contents: readonly AlbumContent[], source: AlbumSource): AlbumPhoto[] =>
  contents.flatMap((content) =>
    albumPhotoUrls(content).map((url, position) => ({
      key: `${content.id}:${position}`,
      url,
      contentId: content.id,
      source,
      publishedAt: content.publishedAt,
      title: content.title ?? null,
    })),
  );

export const oldestPublishedAt = (contents: readonly AlbumContent[]): Time | null =>
  contents.at(-1)?.publishedAt ?? null;

/** Interleaves two newest-first lists; a tie goes to the first, and each address shows once. */
export function mergeAlbumPhotos(first: readonly AlbumPhoto[], second: readonly AlbumPhoto[]): AlbumPhoto[] {
  const byUrl = new Map<Url, AlbumPhoto>();
  let [inFirst, inSecond] = [0, 0];
  for (;;) {
    const [a, b] = [first[inFirst], second[inSecond]];
    const takesFirst = a && (!b || instantOf(a.publishedAt) >= instantOf(b.publishedAt));
    const photo = takesFirst ? a : b;
    if (!photo) return [...byUrl.values()];
    if (takesFirst) inFirst += 1;
    else inSecond += 1;
    if (!byUrl.has(photo.url)) byUrl.set(photo.url, photo);
  }
}

/** Holds back what is older than a source has been read: its next page would land among those photos. */
export function visibleAlbumPhotos(works: AlbumSourceState, moments: AlbumSourceState): AlbumPhoto[] {
  const reached = [works, moments].flatMap(({ hasMore, oldestLoadedAt }) =>
    hasMore && oldestLoadedAt !== null ? instantOf(oldestLoadedAt) : [],
  );
  const cut = Math.max(-Infinity, ...reached);
  return mergeAlbumPhotos(works.photos, moments.photos).filter(
    ({ publishedAt }) => instantOf(publishedAt) >= cut,
  );
}

export const albumDayKey = (time: Time): Day => localDay(new Date(instantOf(time)));

const groupOf = (dayKey: Day, photos: AlbumPhoto[]): AlbumDayGroup => ({
  dayKey,
  date: dayKeyToLocalDate(dayKey),
  photos,
});

export function groupAlbumPhotosByDay(photos: readonly AlbumPhoto[]): AlbumDayGroup[] {
  const groups: AlbumDayGroup[] = [];
  for (const photo of photos) {
    const dayKey = albumDayKey(photo.publishedAt);
    const current = groups.at(-1);
    if (current?.dayKey === dayKey) current.photos.push(photo);
    else groups.push(groupOf(dayKey, [photo]));
  }
  return groups;
}

/** The agent's present face opens the newest day, or makes one of today. */
export function withPortraitPhoto(
  groups: AlbumDayGroup[],
  portrait: AlbumPhoto | null,
  now: Date,
): AlbumDayGroup[] {
  if (!portrait) return groups;
  const [newest = groupOf(localDay(now), []), ...older] = groups;
  return [{ ...newest, photos: [portrait, ...newest.photos] }, ...older];
}

export type AlbumLine = { key: string; group: AlbumDayGroup } & (
  { kind: 'date' } | { kind: 'photos'; photos: AlbumPhoto[] }
);

/** The album as one list: each day's date, then its rows. A day may come twice, so photos give the keys. */
export const albumLines = (groups: readonly AlbumDayGroup[]): AlbumLine[] =>
  groups.flatMap((group): AlbumLine[] => [
    { kind: 'date', key: `date:${group.photos[0]?.key}`, group },
    ...inGroupsOf(PHOTOS_PER_ROW, group.photos).map((photos): AlbumLine => ({
      kind: 'photos',
      key: photos[0]?.key ?? 'empty-row',
      group,
      photos,
    })),
  ]);
