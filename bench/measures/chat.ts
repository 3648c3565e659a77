/*
 * Compares a chat that holds 50 messages with one that holds 5,000. For each size it opens the
 * chat, times single replies until their text is on the page, counts the message elements that
 * typing redraws, and then times frames while scrolling. The small chat's figures are the baseline
 * for the large one's, so the result tells how cost grows with length, not how fast the machine
 * is.
 */
import { composerOf, timelineOf } from '../../e2e/chat/chat.ts';
import { median } from '../figures.ts';
import { message, openLongChat, tell } from '../longChat.ts';
import type { Measure, Session } from '../Session.ts';

/** Ada has not talked to it, so its chat holds only what the measure brings. */
const AGENT = '1004';
const REPLIES = 15;
/**
 * The long chat may take up to half as much time again as the short one.
 */
const ALIKE = 1.5;

async function measureWith(bench: Session, held: number) {
  const { page } = bench;
  await openLongChat(bench, AGENT, held);

  const now = Date.now();
  const replies: number[] = [];
  for (let turn = 1; turn <= REPLIES; turn++) {
    const body = `Reply ${turn}.`;
    // Both sizes are even, so these ids are even too and the replies come from the agent: 52, 54
    // and so on after 50 messages. They also lie above the ids already held.
    const conversationMessage = message(held + 2 * turn, now + turn, body);
    // The wait is started before the event is sent, so the time covers the whole way from the
    // backend to the page.
    replies.push(
      await bench.time(() =>
        Promise.all([
          page.waitForFunction((text) => document.body.textContent.includes(text), body),
          tell(bench, AGENT, 'chat_message', { conversationMessage }),
        ]),
      ),
    );
  }

  const redrawn = await countRedrawnWhileTyping(bench);
  const frameMs = await bench.gesture(`scrolling with ${held} messages`, () =>
    timelineOf(page).evaluate(async (list) => {
      // The scrolling element may be the list itself or a div inside it; the first one found is
      // used.
      const scroller = [list, ...list.querySelectorAll('div')].find((each) =>
        /auto|scroll/.test(getComputedStyle(each).overflowY),
      );
      for (let frame = 0; frame < 360; frame++) {
        // The direction turns every 60 frames, starting upwards: 3,000 points up, 3,000 down,
        // three times over.
        scroller?.scrollBy(0, Math.floor(frame / 60) % 2 ? 50 : -50);
        await new Promise(requestAnimationFrame);
      }
    }),
  );
  return { replyMs: median(replies), frameMs, redrawn };
}

/** React leaves new props on every element that it has drawn again. */
async function countRedrawnWhileTyping({ page }: Session): Promise<number> {
  // A handle keeps the returned function in the page, where it can compare the very same elements
  // and props objects after the typing.
  const countChanged = await timelineOf(page).evaluateHandle((list) => {
    const propsOf = (element: Element) =>
      Object.entries(element).find(([key]) => key.startsWith('__reactProps'))?.[1];
    const drawn = [...list.querySelectorAll('[data-testid^=chat-message] *')].map((element) => ({
      element,
      props: propsOf(element),
    }));
    // Without props to compare, the count would be 0 and look like a perfect result.
    if (!drawn[0]?.props) throw new Error('No message to watch.');
    return () => drawn.filter(({ element, props }) => propsOf(element) !== props).length;
  });
  await composerOf(page).pressSequentially('And the peas?');
  return countChanged.evaluate((count) => count());
}

export default (async (bench) => {
  const few = await measureWith(bench, 50);
  const many = await measureWith(bench, 5000);
  for (const [name, figure] of [
    ['reply shows', 'replyMs'],
    ['slow frame', 'frameMs'],
  ] as const) {
    const beside = { name: '50 messages', value: few[figure] };
    bench.report({
      name: `${name} with 5,000 messages`,
      value: many[figure],
      unit: 'ms',
      beside,
      aim: ALIKE,
    });
  }
  // Both sizes are added up, so a redraw in either one shows.
  bench.report({ name: 'elements of messages redrawn by typing', value: few.redrawn + many.redrawn });
}) satisfies Measure;
