import { peerNameOf, previewOf, strangerCountLabel } from './chatRules';

test.each([
  [{ body: ' Soup? ', messageType: 'text', fromSelf: false }, 'Soup?'],
  [{ body: 'Soup.', messageType: 'voice', fromSelf: true }, 'You: Soup.'],
  [{ body: ' ', messageType: 'voice', fromSelf: true }, 'You: [Voice]'],
  [{ messageType: 'material', fromSelf: true }, 'No messages yet'],
  [null, 'No messages yet'],
])('%j is previewed as "%s"', (message, preview) => {
  expect(previewOf(message)).toBe(preview);
});

test('a peer without a name goes by its id', () => {
  expect(peerNameOf({ id: 'user_7', name: ' ' })).toBe('user_7');
});

test('requests are counted up to 99', () => {
  expect([0, 99, 100].map(strangerCountLabel)).toEqual([
    '「0messages」',
    '「99messages」',
    '「99+messages」',
  ]);
});
