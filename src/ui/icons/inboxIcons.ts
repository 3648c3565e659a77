/*
 * Assembles the inbox shortcuts as SVG strings at module load, reusing the shared heart, bubble
 * and world drawings with fixed colours.
 */
import { fills, oval, smile, svg } from './markup';
import { BUBBLE, HEART } from './shapes';
import { getWorldIconSvg } from './tabIcons';

/** Shortcuts of the inbox, one colour each. */

export const INBOX_LIKES_SAVES_ICON_SVG = svg(21.1214, 18.9213, fills('#F2706B', HEART));
export const INBOX_NEW_FOLLOWERS_ICON_SVG = svg(
  22,
  22,
  fills(
    '#B98A55',
    `M11 0A11 11 0 0 1 21.6 8A6 6 0 0 0 14.2 15.6A6 6 0 0 0 15.5 21A11 11 0 1 1 11 0Z${oval(7.6, 9.2, 1.25, 2.1)}${oval(13.4, 9.2, 1.25, 2.1)}`,
    'M15.4 16.2l1.2-1.2l1.7 1.7l3-3.2l1.2 1.2l-4.2 4.4Z',
  ) + smile(10.4, 13.6, 2, '#F5E4D2', 1.5),
);
/**
 * Scaled by 1.11, a bubble 21.6 wide measures about 24, so after the shift by 3 it sits between 3
 * and 27 of 30.
 */
export const INBOX_COMMENTS_MENTIONS_ICON_SVG = svg(
  30,
  30,
  `<g transform="translate(3 4) scale(1.11)">${fills('#3FA57C', `${BUBBLE}${oval(7.6, 6.9, 1.2, 2)}${oval(14, 6.9, 1.2, 2)}`)}${smile(10.8, 10.7, 2, '#CCF0E1', 1.4)}</g>`,
);
/**
 * The world icon is a whole SVG, so its outer tags are stripped to place its shapes in the group.
 * The bubble is drawn twice: first with a pale stroke of 4, then filled on top, which leaves a rim
 * of 2 that parts it from the world.
 */
export const INBOX_WORLD_NOTIFICATIONS_ICON_SVG = svg(
  30,
  30,
  `<g transform="translate(1 4) scale(1)">${getWorldIconSvg('#4C93C8').replace(/<\/?svg[^>]*>/g, '')}</g><path d="M19.5 2H26a3 3 0 0 1 3 3V8.5a3 3 0 0 1-3 3H24L21.5 14V11.5H19.5A3 3 0 0 1 16.5 8.5V5a3 3 0 0 1 3-3Z" stroke="#C8E9FF" stroke-width="4"/>${fills('#4C93C8', 'M19.5 2H26a3 3 0 0 1 3 3V8.5a3 3 0 0 1-3 3H24L21.5 14V11.5H19.5A3 3 0 0 1 16.5 8.5V5a3 3 0 0 1 3-3Z')}`,
);
