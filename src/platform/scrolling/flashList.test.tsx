import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { FlashList } from './flashList.web';

const listOf = (...rows: string[]) => (
  <FlashList data={rows} keyExtractor={(row) => row} renderItem={({ item }) => <Text>{item}</Text>} />
);

test('a layout event that comes after the list has shrunk does no harm', async () => {
  await render(listOf('first', 'second', 'last'));
  const onLayout = screen.getByText('last').parent?.props.onLayout;
  await screen.rerender(listOf('second', 'last'));
  await act(async () => {
    expect(() => onLayout({ nativeEvent: { layout: { width: 100, height: 100 } } })).not.toThrow();
  });
});
