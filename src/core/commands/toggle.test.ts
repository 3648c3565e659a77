/*
 * Plays a user and a server against one toggle. `press` wishes the opposite of the last value
 * shown, `request` hands over the request sent at an index so that the test can answer or fail it,
 * and `now` reads what the screen would show. Because the responses wait for the test, presses can
 * be placed before, between or after them.
 */
import { createToggle } from './toggle';

interface Like {
  liked: boolean;
  count: number;
}
const flipped = ({ liked, count }: Like): Like => ({ liked: !liked, count: liked ? count - 1 : count + 1 });

/** A content with five likes, a server whose responses the test sends, and every value that was shown. */
function setUp() {
  // Only the flag decides whether another request is needed; a count that differs from the wish
  // does not.
  const toggle = createToggle<Like>((like) => like.liked);
  const session = { isCurrent: true };
  const shown: Like[] = [{ liked: false, count: 5 }];
  const requests: { wish: Like; answer(like: Like): void; fail(): void }[] = [];
  const now = () => shown.at(-1) ?? { liked: false, count: 0 };

  const press = () =>
    toggle({
      key: '2001',
      shown: now(),
      wish: flipped(now()),
      send: (wish) =>
        new Promise((answer, refuse) => requests.push({ wish, answer, fail: () => refuse(new Error('no')) })),
      show: (like) => shown.push(like),
      isCurrent: () => session.isCurrent,
    });
  const request = async (index: number) => {
    // Lets pending promise callbacks finish first. After an answer, the toggle's loop needs them
    // to send its next request.
    await new Promise(setImmediate);
    const sent = requests[index];
    if (!sent) throw new Error(`request ${index} was never sent`);
    return sent;
  };
  return { session, now, press, request, requests };
}

it('shows the wish at once and then what the server says', async () => {
  const { press, now, request } = setUp();
  const pressed = press();
  expect(now()).toEqual({ liked: true, count: 6 });
  (await request(0)).answer({ liked: true, count: 9 });
  await expect(pressed).resolves.toEqual({ ran: true, value: { liked: true, count: 9 } });
  expect(now()).toEqual({ liked: true, count: 9 });
});

it.each([
  { presses: 2, sent: [true, false], name: 'asks again when the last wish differs from the answer' },
  { presses: 3, sent: [true], name: 'asks once when the last wish is what the server answered' },
])('$name', async ({ presses, sent }) => {
  const { press, now, request, requests } = setUp();
  const first = press();
  for (let more = 1; more < presses; more++) await expect(press()).resolves.toEqual({ ran: false });
  // Two presses end at unliked with 5, three at liked with 6.
  const wished = now();
  for (const [index, liked] of sent.entries()) {
    expect(now()).toEqual(wished); // a stale response never flickers through
    (await request(index)).answer({ liked, count: liked ? 6 : 5 });
  }
  await first;
  // With three presses the last wish is a new object but has the same flag as the answer, so the
  // loop ends after one request.
  expect(requests.map(({ wish }) => wish.liked)).toEqual(sent);
  expect(now()).toEqual(wished);
});

it('takes no for an answer', async () => {
  const { press, now, request, requests } = setUp();
  const pressed = press();
  // No press came during the request, so the loop ends although the answer contradicts the wish.
  // Asking again would repeat a refused request.
  (await request(0)).answer({ liked: false, count: 5 });
  await pressed;
  expect(now()).toEqual({ liked: false, count: 5 });
  expect(requests).toHaveLength(1);
});

it('returns to what was last confirmed when a request fails', async () => {
  const { press, now, request } = setUp();
  const first = press();
  void press();
  (await request(0)).answer({ liked: true, count: 8 });
  (await request(1)).fail();
  await expect(first).rejects.toThrow('no');
  // The first answer was confirmed before the second request failed, so the rollback goes to 8
  // likes and not to the 5 at the start.
  expect(now()).toEqual({ liked: true, count: 8 });
});

it('leaves the next user alone', async () => {
  const { session, press, now, request, requests } = setUp();
  const before = press();
  void press(); // would send a second request, as whoever is signed in by then
  session.isCurrent = false;
  (await request(0)).answer({ liked: true, count: 6 });
  await expect(before).resolves.toEqual({ ran: false });
  // This is what the second press showed. The late answer with 6 likes must not reach the screen.
  expect(now()).toEqual({ liked: false, count: 5 });
  expect(requests).toHaveLength(1);

  session.isCurrent = true;
  void press();
  // Throws if nothing was sent, which would mean that the ended run still blocks the key.
  await request(1);
});
