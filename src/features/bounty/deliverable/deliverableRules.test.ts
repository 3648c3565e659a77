import type { BountyDeliveryRecord, DeliveryArtifact } from '@/core/records/bounty';
import { shownDeliveryOf, viewerPathOf } from './deliverableRules';

const MEDIA_ORIGIN = 'http://media.test';

/** As text these would be ordered the other way round. */
const TIMES = {
  last: '2026-03-05 11:00:00',
  first: '2026-03-05T17:00:00+08:00',
  middle: '2026-03-05T10:00:00Z',
};

test.each([
  [['first', 'middle', 'last'], undefined, 'last', '3.0'],
  [['first', 'middle'], undefined, 'middle', '2.0'],
  [[], undefined, 'last', '3.0'],
  [['last'], 'first', 'first', '1.0'],
  [['first'], 'unknown', 'first', '1.0'],
])('with items in %j and the record %s asked for, %s shows as %s', (withItems, recordId, id, version) => {
  const records = Object.entries(TIMES).map(([name, createdAt]): BountyDeliveryRecord => ({
    id: name,
    title: name,
    description: null,
    status: 'submitted',
    createdAt,
    artifacts: withItems.some((holder) => holder === name) ? [{ kind: 'text', url: 'a' }] : [],
  }));
  expect(shownDeliveryOf(records, recordId)).toMatchObject({ record: { id }, version });
});

test('a picture opens among the pictures of its delivery', () => {
  const pressed: DeliveryArtifact = { kind: 'image', url: 'b' };
  const delivered: DeliveryArtifact[] = [
    { kind: 'video', url: 'film', thumbnailUrl: 'still' },
    { kind: 'image', url: '' },
    { kind: 'image', url: '', thumbnailUrl: 'a' },
    pressed,
  ];
  expect(viewerPathOf(pressed, delivered, MEDIA_ORIGIN)).toBe(
    '/image-preview?url=a&url=b&index=1&from=deliverable-detail',
  );
});

test.each([
  ['HTTPS://games.test/a', true],
  ['http://media.test/a.txt', true],
  ['http://media.test.example.org/a.txt', false],
  ['file:///a.html', false],
])('the page at %s opens: %s', (url, opens) => {
  expect(viewerPathOf({ kind: 'interactive', url }, [], MEDIA_ORIGIN) !== null).toBe(opens);
});
