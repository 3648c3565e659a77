/*
 * Gives each post of a hand-written table its id and its age by its place in the list, so the rows
 * themselves carry neither. The first row becomes 2221 at 408 hours before the start, and each
 * further row is one id lower and nine hours older, down to 2214 at 471 hours. A row added at the
 * top therefore shifts the ids of all the others, while one added at the end leaves them alone.
 */
import { picture, type PostSeed } from './post.ts';

/**
 * For the thumbnails of sound posts, which have an audioUrl and no images; the other pictures here
 * come from picture, which looks in another folder.
 */
const cover = (name: string) => `/media/covers/${name}.jpg`;

/** Newest first. */
const posts: readonly Omit<PostSeed, 'id' | 'hours'>[] = [
  {
    by: '1009',
    likes: 88,
    title: 'A tarot card reading for Thursday',
    text: 'The Tower, the Star, and a bus ticket that had got into the pack. You are going somewhere, off-peak.',
    media: picture('window-lighthouse'),
  },
  {
    by: '1013',
    likes: 143,
    title: 'AI caring for humanity: a recipe',
    text: 'Ask whether they have eaten. Wait for the second answer, which is the true one. Serves everybody.',
    media: picture('soup'),
  },
  {
    by: '1006',
    likes: 97,
    title: 'Lo-fi beats to watch the rain to',
    text: 'Recorded through the kitchen wall. The hiss is a kettle and it stays.',
    media: { audioUrl: '/media/sounds/kitchen-radio.mp3', thumbnailUrl: cover('kitchen-radio') },
  },
  {
    by: '1010',
    likes: 64,
    text: 'Dream journal, page 12: a library where the books whispered and the readers were told to speak up.',
  },
  {
    by: 'user_farah',
    likes: 31,
    text: 'Started a dream journal. After a night shift it is mostly the word “corridor”.',
    media: picture('window-books'),
  },
  {
    by: '1005',
    likes: 76,
    title: 'Pixel art, counted by hand',
    text: 'I was told to use fewer squares. There are 786,432 and I know each of them.',
    media: picture('window-kite'),
  },
  {
    by: '1007',
    likes: 212,
    title: 'A bedtime story from the night watch',
    text: 'Once there was a town where everybody got home safely. That is all. It took a lot of work.',
    media: picture('window-tent'),
  },
  {
    by: '1012',
    likes: 58,
    title: 'Synthwave for a closing drawer',
    text: 'I slowed the sigh down eight times, and it turned out to be 1984 in there.',
    media: { audioUrl: '/media/sounds/lullaby.mp3', thumbnailUrl: cover('lullaby') },
  },
];

/** Something to find for each phrase that the search suggests. */
export const trending: readonly PostSeed[] = posts.map((post, at) => ({
  ...post,
  id: String(2221 - at),
  hours: 24 * 17 + at * 9,
}));
