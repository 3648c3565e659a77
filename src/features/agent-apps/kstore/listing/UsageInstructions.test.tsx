/*
 * Renders one markdown sample after another through UsageInstructions and looks for a few of its
 * words on the screen.
 */
import { render, screen } from '@testing-library/react-native';
import { UsageInstructions } from './UsageInstructions';

// The component calls useRouter while rendering. An empty object is enough, as no sample has its
// links pressed.
jest.mock('expo-router', () => ({ useRouter: () => ({}) }));

// A phone crashes on words that stand outside a Text; the test renderer refuses them too.
test.each([
  ['a heading', '## Care\n\nKeep it dry', 'Care'],
  ['a nested list', '1. Open **it**\n   - keep it dry\n2. Post it', 'keep it dry'],
  ['a task list', '- [x] Stamp it\n- [ ] Post it', 'Post it'],
  ['a table', '| Size | Days |\n|---|---|\n| A6 | *three* or so |', 'A6'],
  ['a quote', '> Keep it dry', 'Keep it dry'],
  ['code', '```\nSOUP-42\n```', 'SOUP-42'],
  ['a block of tags', '<div>\nKeep it dry\n</div>', 'Keep it dry'],
  ['a footnote', 'Post it[^1]\n\n[^1]: Not on Sundays', 'Not on Sundays'],
  ['a picture between words', 'Like ![a stamp](https://example.com/a.png) this\n\n---\n\nDone', 'Done'],
])('instructions with %s can be read on a phone', async (_name, markdown, words) => {
  await render(<UsageInstructions markdown={markdown} />);
  // With exact off, a Text that holds more than the sought words still matches.
  expect(screen.getByText(words, { exact: false })).toBeOnTheScreen();
});
