import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { DeferredTabBody } from './DeferredTabBody';

const mockNavigation = {
  addListener: jest.fn((_event: string, _listener: (event: object) => void) => () => undefined),
};
jest.mock('expo-router', () => ({ useNavigation: () => mockNavigation }));
jest.mock('@/platform/app/idle');
jest.useFakeTimers();

const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const endTransition = () =>
  act(async () => mockNavigation.addListener.mock.lastCall?.[1]({ data: { closing: false } }));

test.each([
  ['has ended', endTransition],
  ['has never reported its end', () => wait(1000)],
])('the content waits until the opening transition %s', async (_name, open) => {
  await render(
    <DeferredTabBody>
      <Text>Bounties</Text>
    </DeferredTabBody>,
  );
  await wait(200);
  expect(screen.queryByText('Bounties')).toBeNull();
  await open();
  await wait(1);
  expect(screen.getByText('Bounties')).toBeOnTheScreen();
});
