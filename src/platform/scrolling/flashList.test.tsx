import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { FlashList } from './flashList.web';

const listOf = (...rows: string[]) => (
  <FlashList data={rows} keyExtractor={(row) => row} renderItem={({ item }) => <Text>{item}</Text>} />
);

/** The resize callbacks of the cells that are still observed. */
const resizes = new Set<() => void>();

class Observer {
  onResize: () => void;
  constructor(onResize: () => void) {
    this.onResize = onResize;
  }
  observe = () => resizes.add(this.onResize);
  disconnect = () => resizes.delete(this.onResize);
}
Object.assign(globalThis, { ResizeObserver: Observer });

test('a layout event that comes after the list has shrunk does no harm', async () => {
  await render(listOf('first', 'second', 'last'));
  await screen.rerender(listOf('second', 'last'));
  expect(resizes.size).toBe(2);
  await act(async () => {
    for (const resize of resizes) expect(resize).not.toThrow();
  });
});
