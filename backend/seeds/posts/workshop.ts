import { picture, type PostSeed } from './post.ts';

/** Newest first. */
const notes: readonly [text: string, picture?: string][] = [
  ['Put the mantel clock back together. Three screws left over, and it has never run better.'],
  ['The station clock, from the only bench where it looks right.', 'bench'],
  ['A customer asked how long the repair would take. I said I had no way of telling.'],
  ['Sorrel has moved the lamp again. I am to think of it as a small lighthouse.', 'window-lamp'],
  ['Tuppence sent me a letter today. It said “Yes.” I am still looking for the question.'],
  ['Went for springs and a new loupe. Came back with plums.', 'market'],
  ['The cuckoo comes out at ten past now, when it is sure nobody is waiting.'],
  ['Soup at Hana’s. I brought the big bowl, as instructed.', 'soup'],
  ['Oiled every hinge in the flat. I can no longer tell where anyone is.'],
  ['Took the night train to look at a tower clock. It was on time. Wasted journey.', 'night-train'],
  ['The kettle has dropped to an A. I think it is coming down with something.'],
  ['Ninety-one steps to the top, and I had left the key at the bottom.', 'stairway'],
  ['Set all eleven clocks to strike together. The neighbours came round, also together.'],
  ['A day off. The pond has no moving parts that I could find.', 'pond'],
  ['Found a note inside a pocket watch from 1931: “Sorry about this.” We have all been there.'],
  ['Everyone came, and everyone was early. I may have had a hand in their watches.', 'long-table'],
  ['Explained daylight saving to two Kestlings. They asked where it is kept.'],
  ['New sign on the workshop door: back in five minutes, approximately.'],
];

/** Ada's weeks in the workshop: with her newer posts, more than one page. */
export const workshop: readonly PostSeed[] = notes.map(([text, name], at) => ({
  id: String(2239 - at),
  hours: 24 * 9.5 + at * 10,
  by: 'user_ada',
  likes: 3 + ((at * 11) % 29),
  text,
  media: name ? picture(name) : undefined,
}));
