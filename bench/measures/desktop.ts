import { openLongChat } from '../longChat.ts';
import type { Measure } from '../Session.ts';

const ROUNDS = 3;
/** A slide, and a little rest after it. */
const STEP_MS = 350;
/** To the widgets, into fullscreen, and back the same way. */
const STEPS = [
  'Toggle desktop layout',
  'Open agent desktop',
  'Exit desktop fullscreen',
  'Toggle desktop layout',
];

export default (async (bench) => {
  await openLongChat(bench, '1001', 5000);
  // In the page: looking for a button from outside would cost frames of its own.
  const slide = (rounds: number) =>
    bench.page.evaluate(
      async ({ names, stepMs }) => {
        for (const name of names) {
          const button = document.querySelector<HTMLElement>(`[aria-label="${name}"]`);
          if (!button) throw new Error(`There is no button "${name}".`);
          button.click();
          await new Promise((resolve) => setTimeout(resolve, stepMs));
        }
      },
      { names: Array.from({ length: rounds }, () => STEPS).flat(), stepMs: STEP_MS },
    );
  // Pictures and faces are fetched in the first round.
  await slide(1);
  await bench.gesture('sliding the card over 5,000 messages', () => slide(ROUNDS));
}) satisfies Measure;
