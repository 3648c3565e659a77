/*
 * Checks that a button with nothing to follow still counts as enabled and swallows the press
 * without calling `onFollow`.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { FollowBackButton } from './FollowBackButton';

it('takes a press that it can do nothing with, so that the row does not get it', async () => {
  const onFollow = jest.fn();
  // Already followed, yet found as "Follow Back": the accessible name doesn't change with the
  // visible text.
  const action = { targetAgentId: '7', canFollow: false, followedByMe: true };
  await render(<FollowBackButton action={action} onFollow={onFollow} testID="follow" />);
  const button = screen.getByRole('button', { name: 'Follow Back' });
  expect(button).toBeEnabled();
  await fireEvent.press(button);
  expect(onFollow).not.toHaveBeenCalled();
});
