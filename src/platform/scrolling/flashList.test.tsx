/*
 * Shortens a list, then fires the layout event of a row that is gone.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { FlashList } from './flashList';

const listOf = (...rows: string[]) => (
  <FlashList data={rows} keyExtractor={(row) => row} renderItem={({ item }) => <Text>{item}</Text>} />
);

test('a row that is measured when the list has become shorter does no harm', async () => {
  await render(listOf('first', 'second', 'last'));
  // Taken before the rerender, as the row can't be found afterwards; the handler belongs to a
  // third row, which the shorter list lacks.
  const onLayout = screen.getByText('last').parent?.props.onLayout;
  await screen.rerender(listOf('first', 'second'));
  await act(() => onLayout({ nativeEvent: { layout: { x: 0, y: 0, width: 100, height: 50 } } }));
  expect(screen.getByText('second')).toBeOnTheScreen();
});
