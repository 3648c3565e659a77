/*
 * Checks the preview sheet together with the rules in artifactRules: which addresses are turned
 * down, what a failed download says, how durations read, and that a title or address stays inside
 * its string in the player page.
 */
import { render, screen } from '@testing-library/react-native';
import type { DeliveryArtifact } from '@/core/records/bounty';
import { buildPlayerPage, describeArtifact } from './artifactRules';
import { DeliveryArtifactPreviewSheet } from './DeliveryArtifactPreviewSheet';

// Draws nothing, so a failure text that is found comes from the preview itself.
jest.mock('@/platform/media/webView', () => ({ WebView: () => null }));
// Renders the children in place, without the sheet around them.
jest.mock('@/ui/sheets/BottomSheet', () => ({
  BottomSheet: ({ children }: { children: unknown }) => children,
}));

const show = (artifact: DeliveryArtifact) =>
  render(<DeliveryArtifactPreviewSheet visible artifact={artifact} title="Delivery" onClose={jest.fn()} />);

afterEach(() => jest.restoreAllMocks());

// 'interactive' stands for the kinds that fall to the default branch of the preview.
test.each(['text', 'image', 'video', 'interactive'] as const)(
  'a %s that is not on the web is not loaded',
  async (kind) => {
    await show({ kind, url: 'file:///data/secrets' });
    expect(screen.getByText('Delivery content failed to load')).toBeTruthy();
  },
);

test('a text that is refused shows the status', async () => {
  jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('', { status: 404 }));
  await show({ kind: 'text', url: 'https://files.example/a.txt' });
  expect(await screen.findByText('HTTP 404')).toBeTruthy();
});

// Fractions are dropped, so 45.7 reads 45s. An hour stays in minutes, as 60:00. A negative length
// reads 0s, and a missing one leaves the kind alone.
test.each([
  [45.7, 'Video · 45s'],
  [3600, 'Video · 60:00'],
  [-2, 'Video · 0s'],
  [undefined, 'Video'],
])('%s seconds read "%s"', (durationSeconds, words) => {
  expect(describeArtifact({ kind: 'video', durationSeconds })).toBe(words);
});

test('neither title nor address can end the script of the player page', () => {
  const attack = '</script><!--<script>alert("x")';
  const page = buildPlayerPage({ kind: 'audio', url: `https://files.example/${attack}`, title: attack });
  // Just the page's own pair of script tags may be found, although both title and address bring
  // tags along.
  expect(page.match(/<\/?script|<!--/g)).toEqual(['<script', '</script']);
  // Parsing the literal gives the title back unchanged: the escape alters how "<" is spelt, not
  // what is shown.
  expect(JSON.parse(/textContent = (.*);/.exec(page)?.[1] ?? '')).toBe(attack);
});
