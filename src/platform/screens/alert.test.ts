import { Alert } from 'react-native';
import { showAlert } from './alert';

test('a button that a double press has hit does nothing', () => {
  const alert = jest.spyOn(Alert, 'alert').mockReturnValue();
  const onPress = jest.fn();
  const pressAfter = (ms: number) => {
    jest.useFakeTimers();
    showAlert('Accept this delivery?', undefined, [{ text: 'Accept', onPress }]);
    jest.advanceTimersByTime(ms);
    alert.mock.lastCall?.[2]?.[0]?.onPress?.();
  };
  pressAfter(250);
  expect(onPress).not.toHaveBeenCalled();
  pressAfter(500);
  expect(onPress).toHaveBeenCalledTimes(1);
});
