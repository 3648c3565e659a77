/*
 * Builds SVG markup strings once, when the module loads. The colour is part of each string, so
 * these constants can't be tinted by passing a colour later.
 */
import { InkBlack } from '../tokens';
import { fills, oval, svg } from './markup';

/** Kinds of attachments, 44 by 44, in ink. */

export const IC_ATTACHMENT_IMAGE_SVG = svg(
  44,
  44,
  fills(
    InkBlack,
    `M13 8H31a6 6 0 0 1 6 6V30a6 6 0 0 1-6 6H13a6 6 0 0 1-6-6V14a6 6 0 0 1 6-6ZM13 11a3 3 0 0 0-3 3V27.5L16.5 21.5a3 3 0 0 1 4 0L27 27.6L29 25.8a3 3 0 0 1 4 0L34 26.7V14a3 3 0 0 0-3-3Z`,
    oval(28, 17, 2.8, 2.8),
  ),
);
/**
 * The first path is the body with its triangle; the second holds the three slanted pieces of the
 * strip above, 3 higher and with gaps of 3.2 between them.
 */
export const IC_ATTACHMENT_VIDEO_SVG = svg(
  44,
  44,
  fills(
    InkBlack,
    'M7 18.5H37V31a5 5 0 0 1-5 5H12a5 5 0 0 1-5-5ZM19 22.6V31.4a.8.8 0 0 0 1.2.7L27.4 27.7a.8.8 0 0 0 0-1.4L20.2 21.9a.8.8 0 0 0-1.2.7Z',
    'M12 8h4.2L13.4 15.5H7V13a5 5 0 0 1 5-5ZM19.4 8h6.4L23 15.5H16.6ZM29 8H32a5 5 0 0 1 5 5V15.5H26.2Z',
  ),
);
export const IC_ATTACHMENT_FILE_SVG = svg(
  44,
  44,
  fills(
    InkBlack,
    'M7 14a5 5 0 0 1 5-5H17.5a4 4 0 0 1 2.9 1.2L23 13H32a5 5 0 0 1 5 5V30a5 5 0 0 1-5 5H12a5 5 0 0 1-5-5ZM10.5 19.5H33.5V18A1.6 1.6 0 0 0 32 16.4H12A1.6 1.6 0 0 0 10.5 18Z',
  ),
);
/**
 * The arrow is centred on the box: its tips at 15.7 and 28.3 both lie 6.3 from the middle at 22.
 */
export const IC_ATTACHMENT_TRANSFER_SVG = svg(
  44,
  44,
  fills(
    InkBlack,
    'M12 10H32a5 5 0 0 1 5 5V29a5 5 0 0 1-5 5H12a5 5 0 0 1-5-5V15a5 5 0 0 1 5-5ZM22 15.2L15.7 21.5L17.8 23.6L20.5 20.9V29H23.5V20.9L26.2 23.6L28.3 21.5Z',
  ),
);
