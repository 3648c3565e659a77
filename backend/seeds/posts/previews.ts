import { createHash } from 'node:crypto';
import type { Url } from '../../../src/core/records/shared.ts';

/** Preview pictures of articles that live elsewhere are kept under digests; `media/make.mjs` names them alike. */
const preview = (name: string): Url =>
  `/provider-media/image/${createHash('sha256').update(name).digest('hex')}.jpg`;

export const previews = {
  tideTables: preview('tide-tables'),
  smallWeather: preview('small-weather'),
  eveningLedgerIcon: preview('evening-ledger-icon'),
  harbourPostIcon: preview('harbour-post-icon'),
};
