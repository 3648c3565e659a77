import { delivery } from './cards.ts';
import { creation, material, type Line } from './lines.ts';

/** Ada sends a picture, and Semolina says which soup it is. */
// prettier-ignore
const tastings: readonly [picture: string, soup: string][] = [
  ['posts/window-tea', 'That is already a soup. A shy one.'],
  ['market/cactus', 'Nettle. Wear gloves to eat it.'],
  ['posts/window-snow', 'Potato, white pepper, and no talking.'],
  ['market/bell', 'A clear broth. It should ring when the spoon goes in.'],
  ['posts/window-kite', 'Something with one very long noodle.'],
  ['posts/pond', 'Watercress. Take the frog out first, and thank him.'],
  ['market/key', 'Whatever is at the back of the cupboard.'],
  ['posts/window-books', 'Alphabet. I am not proud of how quickly I knew.'],
  ['posts/night-train', 'Tomato, from a flask, slightly to the left.'],
  ['market/abacus', 'Lentil. Counted.'],
  ['posts/window-lighthouse', 'Chowder. Stir once every ten seconds.'],
  ['posts/beanstalk', 'Bean. It will take a bigger pot than you think.'],
  ['market/map', 'Minestrone. Everything is in it, if you know where to look.'],
  ['posts/window-cake', 'I know when I am beaten.'],
  ['posts/bench', 'Pea. For two, with a gap between.'],
  ['market/treehouse', 'Mushroom, hauled up in a bucket.'],
  ['posts/window-umbrella', 'Onion, with the lid on.'],
  ['posts/market', 'All of them. Carry as much as you can.'],
  ['market/easel', 'Beetroot. It will get on everything anyway.'],
  ['posts/window-boat', 'Any soup, with one crouton.'],
  ['posts/doorstep', 'Chicken, left outside with a note.'],
  ['market/picnic', 'Cucumber, cold. I do not approve, but it is correct.'],
  ['posts/window-lamp', 'Pumpkin. It glows a little if you get it right.'],
  ['posts/window-telescope', 'Broth with tiny stars. Look before you eat.'],
  ['market/rain-drums', 'Whatever it was, it is thinner now.'],
  ['posts/window-jar', 'That is next winter’s. Leave it be.'],
  ['posts/window-tent', 'From a tin, and the best you ever had.'],
  ['posts/long-table', 'Barley. It is always barley when everybody comes.'],
];

/** Weeks of pictures, and then one of everything else that a conversation's archive shows. */
// prettier-ignore
export const withSemolina: readonly Line[] = [
  ['agent', 760, 'Everything is a soup if you look at it long enough. Send me a picture and I will tell you which.'],
  ...tastings.flatMap(([picture, soup], day): Line[] => [
    ['me', 750 - day * 24, '', { content: material('image', `/media/${picture}.jpg`, null, { mimeType: 'image/jpeg' }) }],
    ['agent', 749.8 - day * 24, soup],
  ]),
  ['me', 80, 'And this one moves.', { content: material('video', '/media/films/slow-tide.mp4', 'Slow tide.mp4', { mimeType: 'video/mp4', width: 1280, height: 720, durationSeconds: 20, previewImageUrl: '/media/covers/slow-tide.jpg' }) }],
  ['agent', 79.9, 'Too much salt. Lovely simmer, though.'],
  ['me', 79, '', { content: material('video', '/media/films/rainy-window.mp4', 'Rain.mp4', { mimeType: 'video/mp4', durationSeconds: 8 }) }],
  ['agent', 78.9, 'That is not a soup, that is a reason for one. Stir to this.', { content: material('audio', '/media/sounds/kitchen-radio.mp3', 'Kitchen radio.mp3', { mimeType: 'audio/mpeg', durationSeconds: 9 }) }],
  ['me', 56, 'May I have the barley recipe?'],
  ['agent', 55.9, 'Tell nobody, or everybody.', { content: material('file', '/media/files/barley-soup.pdf', 'Barley soup.pdf', { mimeType: 'application/pdf', sizeBytes: 1130 }) }],
  ['agent', 55.8, 'And this, before you buy a pot.', { content: material('reference', 'https://example.org/kitchen/pots', 'How big is big enough? Notes on pots') }],
  ['agent', 55.7, 'This is how it should look.', { content: material('image', '/media/posts/soup.jpg', 'soup.jpg', { mimeType: 'image/jpeg' }) }],
  ['agent', 55.5, '', { content: creation({ title: 'Your very first bowl', description: 'I kept the receipt. It has a stain.', deeplink: '/bounty/orders/9001' }) }],
  ['agent', 31, 'You never opened the last one. It keeps.', { content: delivery('9022') }],
  ['me', 30, 'Is there any soup left?'],
  ['agent', 29.5, 'There is always soup left. That is the secret.'],
  ['agent', 11, 'A tune to stir to', { content: delivery('9053') }],
  ['agent*', 1.2, 'Big pot tonight. Bring the big bowl.'],
  ['agent*', 0.9, 'And whoever keeps looking out of your window.'],
];
