/*
 * Checks the album's pure rules with small made-up contents: which addresses of a content count as
 * photos, how far down two sources may be shown together, and how photos fall into days with the
 * portrait on top. Everything runs without network or rendering.
 */
import {
  albumPhotoUrls,
  extractAlbumPhotos,
  groupAlbumPhotosByDay,
  portraitAlbumPhoto,
  visibleAlbumPhotos,
  withPortraitPhoto,
  type AlbumContent,
  type AlbumSource,
} from './albumRules';

/**
 * The picture's address comes from the name, so two contents called "both" carry the same address
 * and merge into one photo.
 */
const content = (name: string, publishedAt: string): AlbumContent => ({
  id: name,
  images: [`https://pictures.test/${name}`],
  presentationFamily: 'text_image',
  thumbnailUrl: null,
  publishedAt,
});

// Addresses that pass the filter are kept as written, leading space included, and the thumbnail
// counts only when no image is left and the family is text_image.
test.each<[Partial<AlbumContent>, string[]]>([
  [{ images: ['/relative', ' ', ' HTTP://a'], thumbnailUrl: 'https://b' }, [' HTTP://a']],
  [{ images: [], thumbnailUrl: 'https://b' }, ['https://b']],
  [{ images: undefined, thumbnailUrl: 'https://b', presentationFamily: 'video' }, []],
])('the photos of %j', (fields, urls) => {
  expect(albumPhotoUrls({ ...content('a', ''), ...fields })).toEqual(urls);
});

describe('two sources', () => {
  // Contents must be given newest first, since the last one tells how far back the source has been
  // read.
  const source = (name: AlbumSource, hasMore: boolean, ...contents: AlbumContent[]) => ({
    photos: extractAlbumPhotos(contents, name),
    oldestLoadedAt: contents.at(-1)?.publishedAt ?? null,
    hasMore,
  });
  // The same instant as the moment's below: a time without a zone is UTC.
  const works = source(
    'work',
    true,
    content('both', '2026-05-12 09:00:00'),
    content('old', '2026-05-10T00:00:00Z'),
  );
  const moments = [content('new', '2026-05-13T00:00:00Z'), content('both', '2026-05-12T09:00:00Z')];

  // With more moments to come the cut is 12 May 09:00, the later of the two sources' ends, so
  // "old" of 10 May waits. Without them only the works' own end, 10 May, cuts, and "old" lies
  // exactly on it.
  test.each([
    [true, ['moment new', 'work both']],
    [false, ['moment new', 'work both', 'work old']],
  ])('show down to where both have been read (more moments: %s)', (hasMore, shown) => {
    const photos = visibleAlbumPhotos(works, source('moment', hasMore, ...moments));
    expect(photos.map((photo) => `${photo.source} ${photo.contentId}`)).toEqual(shown);
  });
});

test('days are those of the phone, and the portrait opens the newest, or today', () => {
  // Built from local parts, so the expected days hold in whatever zone the test runs; month 5 is
  // June.
  const at = (day: number, hour: number, minute: number) =>
    new Date(2026, 5, day, hour, minute).toISOString();
  const contents = [content('a', at(2, 0, 10)), content('b', at(1, 23, 30)), content('c', at(1, 0, 5))];
  const days = (shown: AlbumContent[]) =>
    withPortraitPhoto(
      groupAlbumPhotosByDay(extractAlbumPhotos(shown, 'work')),
      portraitAlbumPhoto('https://face'),
      new Date(2026, 5, 9),
    ).map(({ dayKey, photos }) => [dayKey, ...photos.map(({ key }) => key)].join(' '));

  expect(days(contents)).toEqual(['2026-06-02 portrait:current a:0', '2026-06-01 b:0 c:0']);
  expect(days([])).toEqual(['2026-06-09 portrait:current']);
});
