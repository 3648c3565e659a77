/*
 * Runs the editor's and the preview's hooks against a fake server in memory, to check that no edit
 * is lost and no wrong amount paid when saves, reads and pages overlap. `openEditor` opens the
 * draft as a page would and returns handles to type, switch the app's phase and leave. `holdNext`
 * keeps one request on its way until the test lets it arrive or cuts it. Time is faked, so saves
 * and answers move on only as `pass` or a handle advances the clock.
 */
import { act, renderHook } from '@testing-library/react-native';
import { getBountyTask, submitBountyDraft, updateBountyDraft } from '@/core/api/bounty';
import { getData } from '@/core/api/loadState';
import { connectionFailure } from '@/core/api/request/errors';
import { HOUR_MS } from '@/core/format/time';
import type { BountyDraftRequest } from '@/core/records/bounty';
import { signInAs } from '@/core/session/testSession';
import { useOnLateWrite } from '@/navigation/useFollowThrough';
import { appState, type AppPhase } from '@/platform/app/appState';
import { taskWith } from '../task/testTasks';
import type { BountyEditorFields } from './draftRules';
import { findSaver } from './DraftSaver';
import { useBountyEditorViewModel } from './useBountyEditorViewModel';
import { useBountyPreviewViewModel } from './useBountyPreviewViewModel';
import { useOpenedDraft } from './useOpenedDraft';

jest.mock('@/core/api/bounty');
jest.mock('@/core/api/ownProfile');
// Screens count as focused throughout, as there is no navigator here.
jest.mock('expo-router', () => ({ useIsFocused: () => true }));

/** Keeps what a save leaves out, as the real one does, and pays at once. */
let server: { draft: ReturnType<typeof taskWith>; paid: number; saves: number };
/** Set, the next request waits with its server: true lets it arrive, false cuts it. */
let hold: Promise<boolean> | null = null;
/**
 * Returns the function that ends the wait. It also lets the work that follows the answer run, so a
 * test can check the outcome right after it.
 */
const holdNext = () => {
  // A placeholder for the type checker: the promise runs its callback at once, so `release` is the
  // real one before it is returned.
  let release = (_: boolean) => {};
  hold = new Promise((resolve) => {
    release = resolve;
  });
  return async (arrives: boolean) => {
    release(arrives);
    await pass(0);
  };
};
/**
 * Takes the hold before waiting on it, so just one request is kept back and those after it pass
 * straight through.
 */
const onTheWay = async () => {
  const held = hold;
  hold = null;
  if (held && !(await held)) throw connectionFailure('cut');
};
/**
 * Reads aren't held by default, so this swaps in one that is. It returns what the server has when
 * released, not when asked.
 */
const holdNextRead = () => {
  jest.mocked(getBountyTask).mockImplementationOnce(async () => {
    await onTheWay();
    return server.draft;
  });
  return holdNext();
};
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

const told = jest.fn();
const opened = jest.fn();

// Signing out first makes a change of user between two tests that both run as ada. The draft is
// made anew because saves write into it.
beforeEach(async () => {
  jest.useFakeTimers();
  signInAs(null);
  signInAs('ada');
  told.mockClear();
  opened.mockClear();
  const draft = taskWith({
    taskType: 'bounty',
    status: 'draft',
    brief: 'Hum it',
    deliverableTag: 'song',
    rewardPerSlot: 40,
    quota: 3,
  });
  server = { draft, paid: 0, saves: 0 };
  jest.mocked(getBountyTask).mockImplementation(async () => server.draft);
  jest.mocked(updateBountyDraft).mockImplementation(async (_, request: BountyDraftRequest) => {
    await onTheWay();
    // The reward is sent as text and kept as a number. An empty or absent one leaves the old
    // amount in place. `claimTtlSeconds` is dropped, so the fake never gives it back.
    const { rewardPerSlot, claimTtlSeconds, ...rest } = request;
    Object.assign(server.draft, rest, rewardPerSlot && { rewardPerSlot: Number(rewardPerSlot) });
    server.saves += 1;
    return server.draft;
  });
  // Pays by what the server holds, not by what the form shows: 40 * 3 = 120 for the untouched
  // draft. That is how the tests notice a stale reward.
  jest.mocked(submitBountyDraft).mockImplementation(async () => {
    await onTheWay();
    server.paid += server.draft.rewardPerSlot * server.draft.quota;
    server.draft = { ...server.draft, status: 'pending' };
    return server.draft;
  });
});
afterEach(() => jest.useRealTimers());

async function openEditor() {
  // The spy still calls the real `subscribe` and records the listeners. Clearing it means that
  // `enter` reaches those added since the latest opening.
  const subscribe = jest.spyOn(appState, 'subscribe').mockClear();
  const page = await renderHook(() => useOpenedDraft('1'));
  await pass(0);
  const opening = page.result.current;
  if (opening.kind !== 'ready') throw new Error(opening.kind);
  // Toasts, a publication and a lost draft all go to `told`, so a check of its full list of calls
  // also rules out the others.
  const options = { showToast: told, onPreview: opened, onPublished: told, onNoLongerDraft: told };
  const form = await renderHook(() => useBountyEditorViewModel(opening.saver, options));
  return {
    form: () => form.result.current,
    // After the usual pause of 800 ms the tests count on a save having begun. A pause of 0 leaves
    // the edit unsaved.
    type: async (fields: Partial<BountyEditorFields>, pauseMs = 800) => {
      await act(async () => form.result.current.change(fields));
      await pass(pauseMs);
    },
    enter: (phase: AppPhase) =>
      act(async () => subscribe.mock.calls.forEach(([listener]) => listener(phase))),
    // The form goes before the page that opened its draft.
    leave: async () => {
      await form.unmount();
      await page.unmount();
      await pass(0);
    },
  };
}

// The save of 300 is still on its way when the editor is left with an unsaved title. The next
// editor must show both, and its 20 must win whether the 300 then arrives or is cut: 60 is paid,
// not 900.
test.each([true, false])(
  'a save outlives its editor and arrives: %s. The next editor has the last word',
  async (arrives) => {
    const left = await openEditor();
    const release = holdNext();
    await left.type({ rewardPerSlot: '300' });
    await left.type({ title: 'A hum' }, 0);
    await left.leave();

    const next = await openEditor();
    expect(next.form().fields).toMatchObject({ title: 'A hum', rewardPerSlot: '300' });
    await next.type({ rewardPerSlot: '20' });
    await release(arrives);
    await pass(800);
    expect(next.form().saveStatus).toBe('saved');
    expect(server.draft).toMatchObject({ title: 'A hum', rewardPerSlot: 20 });
    await act(() => next.form().submit());
    expect(server.paid).toBe(20 * 3);
  },
);

test('what could not be saved waits for the next editor, which saves it with what was written elsewhere', async () => {
  const left = await openEditor();
  // Two failures are queued, so a second attempt made before the editor is gone fails like the
  // first.
  jest.mocked(updateBountyDraft).mockRejectedValueOnce(connectionFailure('cut'));
  jest.mocked(updateBountyDraft).mockRejectedValueOnce(connectionFailure('cut'));
  await left.type({ brief: 'Hum it slowly' });
  await left.leave();
  expect(server.draft.brief).toBe('Hum it');
  // Stands for a write from elsewhere. The later save of the brief must not bring the old title
  // back.
  server.draft.title = 'A hum';

  const next = await openEditor();
  expect(next.form().fields.brief).toBe('Hum it slowly');
  await pass(800);
  expect(server.draft).toMatchObject({ brief: 'Hum it slowly', title: 'A hum' });
  await next.leave();

  // With nothing unsaved the server is asked, as another phone may have written.
  server.draft.brief = 'Whistle it';
  expect((await openEditor()).form().fields.brief).toBe('Whistle it');
});

test('back in the foreground the form shows what another phone has saved, and keeps what is typed meanwhile', async () => {
  const editor = await openEditor();
  const unanswered = { question: 'How long?', answer: '' };
  await editor.type({ title: 'A hum ', claimTtlSeconds: 3600, faq: [unanswered] }, 0);
  // Going to the background saves without waiting for the pause. The server gets the title
  // trimmed, while the form keeps the space that is still being typed.
  await editor.enter('background');
  expect(server.draft.title).toBe('A hum');

  const release = holdNextRead();
  const faq = [{ question: 'Where?', answer: 'Here' }];
  Object.assign(server.draft, { brief: 'Whistle it', rewardPerSlot: 50, faq });
  await editor.enter('active');
  // Typed while the read is held, so this 20 is newer than the 50 which the read brings.
  await editor.type({ rewardPerSlot: '20' });
  await release(true);
  // Untouched fields follow the server and edited ones stay. The question without an answer, which
  // the server doesn't have, is put after the pairs that came from there.
  expect(editor.form().fields).toMatchObject({
    title: 'A hum ',
    brief: 'Whistle it',
    rewardPerSlot: '20',
    claimTtlSeconds: 3600,
    faq: [...faq, unanswered],
  });
  expect(server.draft).toMatchObject({ brief: 'Whistle it', rewardPerSlot: 20, faq });
});

test('what another phone has changed is paid only once the form has shown it', async () => {
  const editor = await openEditor();
  await editor.enter('background');
  server.draft.rewardPerSlot = 400;
  // The read is held so that the button is pressed while the form still shows 40.
  const release = holdNextRead();
  await editor.enter('active');
  await act(async () => void editor.form().submit());
  await release(true);
  // The first press pays nothing and brings the 400 into view; the second, made with it in view,
  // pays 1200.
  expect(told.mock.calls).toEqual([['Changed on another device. Check it and post again.']]);
  expect([server.paid, editor.form().fields.rewardPerSlot]).toEqual([0, '400']);
  await act(() => editor.form().submit());
  expect(server.paid).toBe(400 * 3);
});

test('a server that tells times to the second has not changed the deadline', async () => {
  jest.setSystemTime(new Date('2026-01-05T12:00:00.123Z'));
  const editor = await openEditor();
  await act(async () => editor.form().setDuration({ days: 2, hours: 0 }));
  await pass(800);
  // The same moment as the deadline just saved, less its 123 milliseconds: noon in UTC is 20:00 at
  // +08. Compared as text, or to the millisecond, it would pass for a change, and nothing would be
  // paid.
  server.draft.deadline = '2026-01-07 20:00:00+08';
  await act(() => editor.form().submit());
  expect(server.paid).toBe(40 * 3);
});

test.each(['submit', 'preview'] as const)(
  'after days with the form open, %s takes the time that the wheel shows',
  async (press) => {
    const editor = await openEditor();
    await act(async () => editor.form().setDuration({ days: 3, hours: 12 }));
    await pass(800);
    // The wheel was set to 3 * 24 + 12 = 84 hours. After 60 of them the saved deadline is 24 hours
    // away, so pressing must save one that is 84 hours from now.
    jest.setSystemTime(Date.now() + 60 * HOUR_MS);
    await editor.enter('active');
    expect(editor.form().duration).toEqual({ days: 3, hours: 12 });
    await act(() => editor.form()[press]());
    expect((Date.parse(server.draft.deadline ?? '') - Date.now()) / HOUR_MS).toBeCloseTo(84, 2);
  },
);

test('a server whose reads lag behind brings back no reward that was corrected', async () => {
  const editor = await openEditor();
  await editor.type({ rewardPerSlot: '300' });
  // A copy, since saves write into `server.draft` itself. Reads keep answering 300 from here on,
  // whatever is saved.
  const before = { ...server.draft };
  jest.mocked(getBountyTask).mockImplementation(async () => before);
  await editor.type({ rewardPerSlot: '30' }, 0);
  await editor.enter('inactive');
  await editor.enter('active');
  expect(editor.form().fields.rewardPerSlot).toBe('30');
  // The preview reads the draft too, and must prefer the saved 30 to the old answer.
  const preview = await renderHook(() => useBountyPreviewViewModel('1', told));
  await pass(0);
  expect(getData(preview.result.current.result)?.rewardPerSlot).toBe(30);
  await act(() => preview.result.current.publish());
  expect(server.paid).toBe(30 * 3);
});

test('the preview pays what it shows, also if an older save arrives late', async () => {
  const editor = await openEditor();
  await editor.type({ rewardPerSlot: '300' });
  await editor.type({ rewardPerSlot: '30' });
  const preview = await renderHook(() => useBountyPreviewViewModel('1', told));
  await pass(0);
  // As if the save of 300 had landed after that of 30. To pay 90 rather than 900, publishing has
  // to write the shown reward once more.
  server.draft.rewardPerSlot = 300;
  await act(() => preview.result.current.publish());
  expect(server.paid).toBe(30 * 3);
});

test('a read that ends after its page was left does not undo what was written in the next', async () => {
  const before = { ...server.draft };
  // Not `holdNextRead`, which would answer with the draft as it is at release. This read must
  // bring the old reward of 40.
  const release = holdNext();
  jest.mocked(getBountyTask).mockImplementationOnce(async () => {
    await onTheWay();
    return before;
  });
  const left = await renderHook(() => useOpenedDraft('1'));
  await left.unmount();
  const next = await openEditor();
  await next.type({ rewardPerSlot: '20' });
  await release(true);
  expect(next.form().fields.rewardPerSlot).toBe('20');
});

// Blank text and an unfinished number such as `4.` count as missing, and the names of missing
// fields share one message. An empty `deliverableTag` doesn't stop the preview.
test.each<[Partial<BountyEditorFields>, string[]]>([
  [{ title: ' ' }, ['Still missing: Title']],
  [{ brief: '', rewardPerSlot: '' }, ['Still missing: Bounty Brief · Reward']],
  [{ rewardPerSlot: '4.' }, ['Still missing: Reward']],
  [{ deliverableTag: '', rewardPerSlot: '4' }, []],
])('the preview of a draft with %j opens only if nothing is missing: %j', async (typed, missing) => {
  const editor = await openEditor();
  await editor.type({ rewardPerSlot: '400' });
  await editor.type(typed);
  await act(() => editor.form().preview());
  expect(told.mock.calls.flat()).toEqual(missing);
  expect(opened).toHaveBeenCalledTimes(missing.length === 0 ? 1 : 0);
});

test('a bounty on its way to publication takes no changes from the next editor either', async () => {
  const left = await openEditor();
  const release = holdNext();
  // Answers a save that comes first without using up the hold, which is meant for the publication
  // itself.
  jest.mocked(updateBountyDraft).mockResolvedValueOnce(undefined);
  await act(async () => void left.form().submit());
  await left.leave();
  const next = await openEditor();
  expect(next.form().submitting).toBe(true);
  await next.type({ rewardPerSlot: '2' });
  await release(true);
  // The 2 typed meanwhile is neither paid nor kept: the amount is 40 * 3, and the field still
  // shows 40.
  expect([server.paid, next.form().fields.rewardPerSlot]).toEqual([40 * 3, '40']);
});

test.each<[string, () => void]>([
  ['was deleted', () => findSaver('1')?.close()],
  ['belongs to a former user', () => signInAs('ben')],
])('nothing is written or told any more of a draft that %s', async (_, happen) => {
  // Gathers what would be told of writes that end after their page was left.
  const late = jest.fn();
  await renderHook(() => useOnLateWrite(late));
  const release = holdNext();
  // The first title's save is held and the second is written behind it, so there is both a request
  // on its way and a change waiting.
  for (const title of ['A hum', 'A song']) {
    const left = await openEditor();
    await left.type({ title }, 0);
    await left.leave();
  }
  await act(async () => happen());
  // A cut save would otherwise be a reason to try again. The two seconds after it give such an
  // attempt time to show up.
  await release(false);
  await pass(2000);
  expect([late.mock.calls, server.saves]).toEqual([[], 0]);
});
