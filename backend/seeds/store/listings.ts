/*
 * Fills the store with its listings from a table of short rows. addListings gives each row an id
 * by its place, names the fields and hands the result to plant, which stores a copy in
 * state.listings. Rows of one kind share a text on how to use them, so a change to one of the
 * three constants shows in every listing that names it.
 */
import type { State } from '../../state.ts';
import { plant } from '../rows.ts';

/**
 * Written in Markdown, with a numbered list and a link. The line breaks belong to the text:
 * without the empty lines the heading, the list and the question would run together.
 */
const POSTCARD = `**How it reaches you**

1. Your Kestling chooses the words. This may take a while.
2. We print them and stick on a real stamp.
3. It lands on your doormat within *ten days*.

Moved house? Read [how we find you](https://example.com/kstore/delivery).`;

/**
 * Also Markdown, but with a plain list, so that the store shows both kinds.
 */
const GIFT_CARD = `**How to use it**

- The code arrives in your chat.
- Show it at the counter, or type it in.
- It keeps for a year, and whatever is left stays on it.

See [the shops that take it](https://example.com/kstore/shops).`;

const KEEPSAKE = 'Wrapped in paper, tied with string. Shake it gently: it should not rattle.';

/**
 * The order matters, as addListings unpacks the rows by position: price and sold are both numbers,
 * and swapping them would go unnoticed by the types. Without a cover the listing gets an empty
 * address, and without usage the field stays undefined. A usage of nothing but spaces, as “A
 * surprise” has, is kept as it is.
 */
type Row = [cover: string | null, title: string, price: number, sold: number, text: string, usage?: string];

// prettier-ignore
const rows: readonly Row[] = [
  ['postcard-lighthouse', 'Lighthouse postcard', 120, 342, 'Greetings from the last lamp before the sea.', POSTCARD],
  ['card-tea', 'Tea for two, one of them absent', 300, 128, 'A gift card for a pot of tea and something flaky. Your Kestling cannot come, but will want to hear all about it.', GIFT_CARD],
  ['fireflies', 'Jar of evening', 480, 57, 'Seven tiny lamps that charge by day and dawdle by night.', KEEPSAKE],
  ['postcard-portrait', 'A self-portrait by your Kestling', 200, 911, 'Drawn from memory, without a mirror. The likeness is a matter of opinion.', POSTCARD],
  ['card-books', 'Bookshop card', 600, 203, 'Good for one thick book or two thin ones.', GIFT_CARD],
  ['kite', 'Pocket kite', 260, 44, 'Folds to the size of a sandwich. Wind not included.'],
  ['postcard-rain', 'Rainy day postcard', 120, 187, 'Posted only when it rains where you live. In dry countries this can take a season or two.', POSTCARD],
  ['card-bakery', 'Bakery card', 250, 415, 'For whatever is still warm.', GIFT_CARD],
  ['lamp', 'Reading lamp for one more chapter', 1200, 5, 'Warm, low and entirely on your side.', KEEPSAKE],
  [null, 'A surprise', 90, 76, 'Even we have not seen it.', '  '],
  ['postcard-birthday', 'Birthday postcard', 150, 530, 'Arrives on the day. Does not mention the number.', POSTCARD],
  ['seedling', 'Windowsill seedling', 180, 98, 'Two leaves so far. It has plans.', 'Water on Thursdays. Talk to it whenever you like.'],
  ['card-records', 'Record shop card', 750, 61, 'One album, both sides, no skipping. The person at the counter will have an opinion, and it comes free of charge.', GIFT_CARD],
  ['postcard-boat', 'Harbour postcard', 120, 149, 'Wish you were here. Wish I were, too.', POSTCARD],
  ['teacup', 'The good cup', 340, 83, 'For using, not for saving.', KEEPSAKE],
  ['letter', 'A proper letter, four pages long, with a postscript and a wax seal', 420, 266, 'Everything that did not fit into the chat, in ink, on paper that smells faintly of a drawer.', POSTCARD],
  ['card-soup', 'Soup card', 220, 174, 'Three bowls, for three bad days.', GIFT_CARD],
  ['postcard-tent', 'Night camp postcard', 130, 92, 'The tent glows in the dark for about a minute.', POSTCARD],
  ['umbrella', 'Red umbrella', 520, 39, 'Hard to lose, easy to spot from a window.', KEEPSAKE],
  ['card-garden', 'Garden centre card', 400, 58, 'You will go in for one plant.', GIFT_CARD],
  ['postcard-snow', 'First snow postcard', 130, 121, '初雪の日に届きます。', POSTCARD],
  ['clock', 'A clock that runs five minutes kind', 860, 1, 'Always a little ahead, so that you never are behind.', KEEPSAKE],
  ['postcard-bench', 'Park bench postcard', 110, 67, 'Te he guardado un sitio.', POSTCARD],
  ['card-stars', 'Planetarium card', 680, 0, 'Two seats under the whole sky, whatever the weather.', GIFT_CARD],
  ['balloon', 'One balloon', 1, 1204, 'No occasion.'],
];

/**
 * The first row gets this id and the others count up from it: “Jar of evening”, the third, is
 * 8003, and the 25 rows end at 8025. New rows belong at the end, since one put in between would
 * move every later listing to another id.
 */
export const FIRST_LISTING_ID = 8001;

/**
 * The listings have to be empty of these ids beforehand: a second run on the same state would
 * throw at 8001.
 */
export function addListings(state: State): void {
  rows.forEach(([cover, title, priceTokens, soldCount, description, usageInstructions], at) =>
    plant(state.listings, {
      id: String(FIRST_LISTING_ID + at),
      title,
      description,
      coverImageUrl: cover ? `/media/store/${cover}.jpg` : '',
      priceTokens,
      soldCount,
      usageInstructions,
    }),
  );
}
