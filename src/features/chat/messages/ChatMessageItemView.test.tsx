/*
 * Checks that one row survives messages whose data a card can't use, and then draws a sound
 * message again. The same tree is rerendered all along, so the state of the error boundary carries
 * from step to step.
 */
import { render, screen } from '@testing-library/react-native';
import { testMessage } from '../conversation/testMessages';
import { ChatMessageItemView } from './ChatMessageItemView';

jest.mock('expo-router', () => ({ useRouter: () => ({}), useIsFocused: () => true }));

const choice = (option: unknown) => ({ statsMaxValue: 5, options: [option] });
const broken: [messageType: string, data: unknown][] = [
  ['model_choice_card', choice({ tier: 'a', displayName: 'A', accentColor: null, stats: null })],
  ['model_choice_card', choice(null)],
  ['material', { kind: 'file', fileName: 7 }],
];

test('a message that cannot be drawn shows its text, and its row then serves another message', async () => {
  // React reports errors caught by a boundary through console.error, which would fill the test
  // output.
  jest.spyOn(console, 'error').mockImplementation();
  const viewOf = (body: string, fields: object) => (
    <ChatMessageItemView
      msg={testMessage('1', 0, { direction: 'to_parent', body, ...fields })}
      isFailed={false}
      showTimestamp
    />
  );
  await render(viewOf('Hello', {}));
  for (const [place, [messageType, data]] of broken.entries()) {
    await screen.rerender(viewOf(`Words ${place}`, { messageType, data }));
    expect(screen.getByText(`Words ${place}`)).toBeTruthy();
  }
  // The empty body makes sure that the file name comes from the card and not from the text
  // fallback.
  await screen.rerender(
    viewOf('', { messageType: 'material', data: { kind: 'file', fileName: 'plan.pdf' } }),
  );
  expect(screen.getByText('plan.pdf')).toBeTruthy();
});
