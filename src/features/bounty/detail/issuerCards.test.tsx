/*
 * Runs the verify card with its real sheet against a mocked order API, to check which order the
 * sheet shows while the task's order id changes underneath it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { confirmBountyOrder, getBountyOrderDetail } from '@/core/api/bounty';
import type { BountyOrder } from '@/core/records/bounty';
import { BountyIssuerVerifyCard } from './issuerCards';

jest.mock('@/core/api/bounty');
jest.mock('@/platform/media/webView', () => ({ WebView: () => null }));
jest.mock('expo-router', () => ({ useIsFocused: () => true, useRouter: () => ({}) }));

const metrics = {
  frame: { x: 0, y: 0, width: 360, height: 780 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};
/**
 * An order that waits for the buyer's decision, with one delivery to look at, so the sheet offers
 * Confirm.
 */
const delivered = (id: string) =>
  ({
    id,
    status: 'submitted',
    reviewStage: 'awaiting_buyer',
    decidedBy: null,
    deliveryRecords: [{}],
  }) as BountyOrder;

const cardOf = (orderId: string) => (
  <SafeAreaProvider initialMetrics={metrics}>
    <BountyIssuerVerifyCard orderId={orderId} onResolved={jest.fn()} />
  </SafeAreaProvider>
);
const openSheet = () => fireEvent.press(screen.getByText('查看交付 · 验收'));
/** A sheet that closes stays until it has slid away. */
const settle = () => act(() => jest.advanceTimersByTimeAsync(1000));
const closeSheet = async () => {
  await fireEvent.press(screen.getByLabelText('Close'));
  await settle();
};

test('a review keeps its delivery until it is decided, also if the task moves on to the next one', async () => {
  jest.useFakeTimers();
  // Filled in when confirmBountyOrder is called, so the test decides when the server's answer
  // arrives.
  let accept = () => {};
  jest.mocked(getBountyOrderDetail).mockImplementation(async (id) => delivered(id));
  jest
    .mocked(confirmBountyOrder)
    .mockImplementation((id) => new Promise((resolve) => (accept = () => resolve(delivered(id)))));

  const { rerender } = await render(cardOf('1'));
  await openSheet();
  await fireEvent.press(screen.getByText('Confirm'));
  // The id changes with the confirmation of order 1 still unanswered. The sheet has to stay with
  // order 1, even when closed and opened again.
  await rerender(cardOf('2'));
  expect(screen.getByText('Order #1')).toBeOnTheScreen();
  await closeSheet();
  await openSheet();
  expect(screen.getByText('Order #1')).toBeOnTheScreen();

  // The answer settles the review and the sheet goes away by itself. Only then may the next
  // opening take up order 2.
  await act(async () => accept());
  await settle();
  expect(screen.queryByText(/Order/)).toBeNull();
  await openSheet();
  expect(screen.getByText('Order #2')).toBeOnTheScreen();
});
