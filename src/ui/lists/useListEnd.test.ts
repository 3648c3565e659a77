/*
 * Runs `placeAfter` through sequences of scroll events to see when the hold on the list's end is
 * kept or lost, then checks that the hook copes with a list that has been unmounted.
 */
import type { FlashListRef } from '@shopify/flash-list';
import { render, renderHook } from '@testing-library/react-native';
import { createElement, createRef } from 'react';
import { FlashList } from '@/platform/scrolling/flashList';
import { OPENING_PLACE, placeAfter, useListEnd } from './useListEnd';

/**
 * The visible height is 400, so rows of 1000 end at offset 600.
 */
const scroll = ([y = 0, height = 0]: number[]) => ({
  contentOffset: { x: 0, y },
  contentSize: { width: 300, height },
  layoutMeasurement: { width: 300, height: 400 },
});

it.each([
  ['rows below turn out taller', [[610, 1122]], true],
  ['rows above turn out shorter', [[560, 960]], true],
  ['the list makes up for shorter rows twice', [[520, 960]], true],
  ['the reader moves up', [[590, 1000]], false],
  [
    'the reader turns round short of the end',
    [
      [300, 1000],
      [550, 1000],
    ],
    false,
  ],
  [
    'the reader comes back',
    [
      [300, 1000],
      [599.5, 1000],
    ],
    true,
  ],
])('opened at its end, a list is held there when %s: %j, %p', (_, moves, isHeld) => {
  // Every case starts at that end. Moving to 590 at the same height lets go; 599.5 leaves 0.5,
  // within the slack.
  const place = [[600, 1000], ...moves].map(scroll).reduce(placeAfter, OPENING_PLACE);
  expect(place.isHeldAtEnd).toBe(isHeld);
});

test('a list without its scroll view is left alone', async () => {
  const list = createRef<FlashListRef<string>>();
  const { unmount } = await render(
    createElement(FlashList<string>, { ref: list, data: ['row'], renderItem: () => null }),
  );
  // React clears the ref on unmounting, so the handle is copied first.
  const detached = { current: list.current };
  await unmount();
  const { result } = await renderHook(() => useListEnd(detached, jest.fn()));
  expect(result.current.onCommitLayoutEffect).not.toThrow();
});
