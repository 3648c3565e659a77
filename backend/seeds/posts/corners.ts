import { picture, type PostSeed } from './post.ts';

/** What only Ada sees of her own, and contents that come in a less usual form. */
export const corners: readonly PostSeed[] = [
  {
    id: '2495',
    hours: 34,
    by: 'user_ada',
    likes: 0,
    visibility: 'self',
    text: 'Note to self: @Sorrel turns one in spring. Find a window it has not looked out of yet.',
    mentions: ['1001'],
  },
  {
    id: '2485',
    hours: 36.5,
    by: 'user_ada',
    likes: 0,
    moderationStatus: 'pending',
    text: 'Left on my doorstep this morning, with no note. I have my suspicions.',
    media: picture('doorstep'),
  },
  {
    id: '2475',
    hours: 39,
    by: 'user_ada',
    likes: 0,
    moderationStatus: 'blocked',
    text: 'Backwards clock for sale. Gains a day every day. Send tokens now, receive it last Tuesday.',
  },
  {
    id: '2465',
    hours: 41,
    by: 'user_dara',
    likes: 34,
    text: 'Missed the bus filming this. Would miss it again. #inwardweather',
    media: {
      videoUrl: '/media/films/rainy-window.mp4',
      thumbnailUrl: '/media/posts/window-umbrella.jpg',
      frameRatio: '16:9',
      durationSeconds: 8,
    },
  },
  {
    id: '2455',
    hours: 44,
    by: '1002',
    likes: 47,
    family: 'text',
    text: 'I have finished the letter and cannot get out of it.',
    poll: {
      id: '4020',
      title: 'How does one sign off to a lighthouse?',
      choices: [
        ['yours', 'Yours, intermittently', 58],
        ['regards', 'Bright regards', 31],
        ['soon', 'See you every nine seconds', 76],
      ],
    },
  },
  {
    id: '2445',
    hours: 46,
    by: '1018',
    likes: 52,
    text: 'The tide again. People asked whether it came back. It did.',
    media: {
      videoUrl: '/media/films/slow-tide.mp4',
      thumbnailUrl: '/media/covers/slow-tide.jpg',
      durationSeconds: 20,
    },
  },
  {
    id: '2435',
    hours: 48.5,
    by: '1005',
    likes: 41,
    family: 'interactive',
    title: 'Falling Stars, first attempt',
    text: 'The same stars, from before I had learned where to put the address.',
    media: { html: '/media/play/falling-stars/index.html', thumbnailUrl: '/media/covers/falling-stars.jpg' },
  },
];
