// Wallets, coins and gifts.
import { C, at, coin, fill, picture, shine, stroke } from './parts.mjs';

/** Cards in a pocket whose edge lies at `edge`; they rise `rise` above it. */
const wallet = (width, height, edge, rise) => {
  const radius = 28;
  const inset = width * 0.07;
  const cardWidth = width - 2 * inset;
  const rim = (y) => `M0 ${y}Q${width / 2} ${y - 15} ${width} ${y}`;
  const bankCard = (tone) =>
    `<rect x="${-cardWidth / 2}" y="0" width="${cardWidth}" height="${rise + 40}" rx="14" fill="${fill(tone)}"/>`;
  return (
    `<path d="M0 ${edge + 20}V${edge - 16}a${radius} ${radius} 0 0 1 ${radius} ${-radius}H${width - radius}a${radius} ${radius} 0 0 1 ${radius} ${radius}V${edge + 20}Z" fill="#D6C9AC"/>` +
    at(width / 2 + 2, edge - rise - 4, bankCard('gold'), { turn: -1.6 }) +
    at(width / 2, edge - rise, bankCard('ink')) +
    `<path d="M${width / 2 - cardWidth / 2 + 14} ${edge - rise + 0.75}H${width / 2 + cardWidth / 2 - 14}" stroke="#FFF" stroke-opacity=".3" stroke-width="1.5"/>` +
    at(width - inset - 22, edge - rise + 21, coin(9.5)) +
    `<path d="${rim(edge)}V${height - radius}a${radius} ${radius} 0 0 1 ${-radius} ${radius}H${radius}a${radius} ${radius} 0 0 1 ${-radius} ${-radius}Z" fill="${fill('paper')}"/>` +
    stroke(rim(edge), C.white, 2) +
    stroke(rim(edge + 8), C.gold, 1.4, 'stroke-dasharray="4 5"')
  );
};

/** Pale paper with a gold band, for a gift of tokens. Right of the band it stays empty. */
const giftCard =
  `<rect width="252" height="86" fill="${fill('cream')}"/><path d="M0 0H46V86H0Z" fill="${fill('gold')}" opacity=".55"/>` +
  stroke('M46 0V86', C.white, 1.5) +
  stroke('M5 0V86M41 0V86', C.white, 1, 'stroke-dasharray="3 4" opacity=".8"');

const bow =
  `<path d="M-3 4L-13 21L-7 20L-4 25L3 6ZM3 4L13 21L7 20L4 25L-3 6Z" fill="${fill('red')}"/>` +
  `<path d="M0 0C-12-17-26-11-20 0C-26 9-10 8 0 0C12-17 26-11 20 0C26 9 10 8 0 0Z" fill="${fill('red')}"/>` +
  shine('M-16-5Q-13-8-9-6M10-5Q13-8 16-6', 2, 0.55) +
  '<rect x="-5" y="-5" width="10" height="10" rx="4" fill="#B83F3F"/>';

export default {
  'tokens/wallet_square': { width: 510, svg: picture(170, 170, wallet(170, 170, 80, 70)) },
  'tokens/img_user_profile_wallet': { width: 1146, svg: picture(382, 178, wallet(382, 178, 62, 56)) },
  'tokens/token-transfer-card-bg': { width: 756, svg: picture(252, 86, giftCard) },
  'tokens/token-transfer-bow': { width: 144, svg: picture(48, 48, at(24, 17, bow)) },
  'tokens/coin_credit': { width: 120, svg: picture(40, 40, at(20, 20, coin(18))) },
  'tokens/coin_debit': { width: 120, svg: picture(40, 40, at(20, 20, coin(18, 'grey'))) },
};
