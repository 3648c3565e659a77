/*
 * Moves a DataClock forward and back and checks which jobs run, with console.error and
 * process.emitWarning mocked to count what gets reported.
 */
import assert from 'node:assert/strict';
import { test, type TestContext } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';
import { DataClock } from './clock.ts';

test('what is due happens in order, whatever becomes of the others', (t: TestContext) => {
  const reported = t.mock.method(console, 'error', () => {});
  const clock = new DataClock();
  const done: string[] = [];
  clock.after(2000, () => done.push('second'));
  clock.after(1000, () => done.push('first'));
  clock.after(1500, () => {
    throw new Error('Nobody is there any more.');
  });
  clock.after(60_000, () => done.push('much later'));
  // Five seconds on, the jobs at 1000, 1500 and 2000 ms are due, while the one at 60,000 stays
  // queued.
  clock.move({ advanceSeconds: 5 });
  assert.deepEqual(done, ['first', 'second']);
  assert.equal(reported.mock.callCount(), 1);
});

test('nothing happens early when the clock goes back by years', async (t: TestContext) => {
  const warned = t.mock.method(process, 'emitWarning');
  const clock = new DataClock();
  const done: string[] = [];
  clock.after(10, () => done.push('early'));
  // The job now lies decades ahead, longer than a timer can wait; without the cap it would ring at
  // once with a warning.
  clock.move('1999-12-31T00:00:00Z');
  await wait(30);
  assert.deepEqual([done, warned.mock.callCount()], [[], 0]);
  // An unparsable time throws before the offset changes, so the year stays 1999.
  assert.throws(() => clock.move('tomorrow'));
  assert.equal(new Date(clock.now()).getUTCFullYear(), 1999);
});
