import { trimmedText } from '@/core/format/untyped';
import type { Comment, ExternalRef } from '@/core/records/contents';
import type { Url } from '@/core/records/shared';
import { parseUrl } from '@/navigation/paths';

const PROVIDER_PICTURE = /^\/provider-media\/image\/[0-9a-f]{64}\.(jpg|png|webp)$/;
const STACKED_AVATARS = 3;

const textOf = (value: unknown) => trimmedText(value) || null;

/** Only our own copies of a publisher's pictures are loaded: any other host would learn who reads what. */
function allowedPicture(address: string | null, mediaOrigin: string): Url | null {
  const url = address === null ? undefined : parseUrl(address);
  const origin = parseUrl(mediaOrigin)?.origin;
  if (!url || !origin) return null;
  return url.href === origin + url.pathname && PROVIDER_PICTURE.test(url.pathname) ? url.href : null;
}

const sourceOf = (url: string): string =>
  url
    .replace(/^[a-z][a-z\d+.-]*:\/\//i, '')
    .replace(/^www\./i, '')
    .split(/[/?#]/, 1)[0] || url;

/** What the link card shows of an article; null without an address. */
export function readExternalRef(ref: ExternalRef | null | undefined, mediaOrigin: string) {
  const url = textOf(ref?.canonicalUrl);
  if (!ref || !url) return null;
  const title = textOf(ref.title);
  const publisher = textOf(ref.publisher);
  return {
    url,
    title,
    heading: publisher ?? title ?? url,
    label: title ?? publisher ?? url,
    source: sourceOf(url),
    summary: textOf(ref.summary),
    publishedTime: textOf(ref.publishedTime),
    iconUrl: allowedPicture(textOf(ref.publisherIconUrl), mediaOrigin),
    thumbnailUrl: allowedPicture(textOf(ref.thumbnailUrl), mediaOrigin),
  };
}

/** The faces beside the number of replies: those that the server picked, else one for each author. */
export function stackedAvatars(
  participantAvatars: readonly Url[],
  comments: readonly Pick<Comment, 'id' | 'authorId' | 'authorAvatarUrl'>[],
): Url[] {
  const authors = comments.map(({ id, authorId }) => authorId || id);
  const faces =
    participantAvatars.length > 0
      ? participantAvatars
      : authors.map((author, place) => authors.indexOf(author) === place && comments[place]?.authorAvatarUrl);
  return faces.flatMap((url) => (url ? [url] : [])).slice(0, STACKED_AVATARS);
}
