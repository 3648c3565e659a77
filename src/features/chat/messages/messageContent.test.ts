/*
 * Pins down the rules for taps, transfers, quotes and card sizes with plain function calls, so
 * nothing is rendered.
 */
import { testMessage } from '../conversation/testMessages';
import { creationPreviewWidth, materialCardWidth, thumbnailSize } from './cardSizes';
import { formatTransferAmount, summarizeQuote, tapTargetOf, transferAmountOf } from './messageContent';
import { estimateTextWidth } from './textWidth';

const message = (messageType: string, data: unknown) => testMessage('1', 0, { messageType, data });

// Media must lie under the given origin followed by a slash, so a host that merely starts with the
// same name opens nothing. A reference may go to another host but needs https, in upper or lower
// case. The query is cut off before comparing, which leaves just the page.
test.each([
  ['image', 'https://media.test/a.jpg', '/image-preview'],
  ['image', 'https://media.test.evil.test/a.jpg', undefined],
  ['video', 'https://media.test/a.mp4', '/player'],
  ['file', 'https://media.test/a.pdf', '/webview'],
  ['file', 'file:///a.pdf', undefined],
  ['reference', 'HTTPS://elsewhere.test', '/webview'],
  ['reference', 'http://elsewhere.test', undefined],
  ['model', 'https://media.test/a.obj', undefined],
])('a tap on %s at %s opens %s', (kind, sourceUrl, page) => {
  expect(
    tapTargetOf(message('material', { kind, sourceUrl }), 'https://media.test')?.link.split('?')[0],
  ).toBe(page);
});

test('a transfer needs an id and an amount, which shows without needless digits', () => {
  const broken = [
    null,
    { transferId: '', amount: 1 },
    { transferId: '1', amount: 0 },
    { transferId: '1', amount: '1' },
  ];
  expect(broken.map((data) => transferAmountOf(message('token_transfer', data)))).toEqual([
    null,
    null,
    null,
    null,
  ]);
  // The sum 0.1 + 0.2 has a tail of digits far behind the point, which rounding to six places
  // takes away.
  expect([100, 1.5, 0.1 + 0.2, 2.0000004].map(formatTransferAmount)).toEqual(['100', '1.5', '0.3', '2']);
});

// Without a preview image a video gets no thumbnail, as its sourceUrl isn't a picture. toEqual
// treats an undefined thumbnail like a missing one.
test.each([
  ['voice', { duration: 75.4, transcript: '  see you  ' }, { text: 'Voice · 1:15 · see you' }],
  ['material', { kind: 'image', sourceUrl: 'a' }, { text: 'Image', thumbnail: 'a' }],
  ['material', { kind: 'video', sourceUrl: 'a', fileName: 'v.mp4' }, { text: 'v.mp4' }],
  ['material', null, { text: 'Image' }],
  ['creation_preview', { title: 'Pond', imageUrl: 'a' }, { text: 'Pond', thumbnail: 'a' }],
])('the quote of %s with %j', (messageType, data, summary) => {
  expect(summarizeQuote({ messageType, body: null, data }, 'Voice')).toEqual(summary);
});

test('cards know their size before they are laid out', () => {
  expect(['Hello, World 42', '窗\u3000한😀'].map(estimateTextWidth)).toEqual([101, 32]);
  // 72 for the tile, 112 as the least title width and 10 for the gap make 194.
  expect(materialCardWidth('Weekly report.pdf', false, 390)).toBe(194);
  expect(creationPreviewWidth({ title: 'A', description: '', imageUrl: 'a' }, 300)).toBe(226);
  expect(creationPreviewWidth({ title: 'A', description: '', imageUrl: '' }, 390)).toBe(88);
  expect(thumbnailSize({ width: 900, height: 1600 })).toEqual({ width: 123.75, height: 220 });
});
