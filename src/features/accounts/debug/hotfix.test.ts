/*
 * Checks the three pieces behind the hot-fix button: the run that applies an update, the mapping
 * from its phase to a label and a bar, and the text of a failure. The run gets a scripted facility
 * that writes its calls into the same list as the reported phases, so one comparison settles both
 * which steps happen and in what order. The rows for the view lay a few changed fields over a
 * facility at rest.
 */
import type { UpdateProgress } from '@/platform/app/updates';
import { applyHotfix, formatHotfixErrorMessage, percentOf, viewHotfix, type HotfixPhase } from './hotfix';

const nothing = { isAvailable: false, isRollBackToEmbedded: false };
const notNew = { isNew: false, isRollBackToEmbedded: false };

/**
 * A field left out falls back to no pending bundle, no offer, or a fetch that brings nothing new,
 * so a row names just what differs.
 */
interface Scripted {
  isPending?: boolean;
  offer?: typeof nothing;
  fetched?: typeof notNew;
}

test.each<[string, Scripted, string[]]>([
  ['a bundle that waits restarts at once', { isPending: true }, ['checking', 'restarting', 'reload']],
  ['without an offer nothing is fetched', {}, ['checking', 'check']],
  [
    'an update is fetched and applied',
    { offer: { ...nothing, isAvailable: true }, fetched: { ...notNew, isNew: true } },
    ['checking', 'check', 'downloading', 'fetch', 'restarting', 'reload'],
  ],
  [
    'a roll-back counts as an update',
    {
      offer: { ...nothing, isRollBackToEmbedded: true },
      fetched: { ...notNew, isRollBackToEmbedded: true },
    },
    ['checking', 'check', 'downloading', 'fetch', 'restarting', 'reload'],
  ],
  [
    'what is here already changes nothing',
    { offer: { ...nothing, isAvailable: true } },
    ['checking', 'check', 'downloading', 'fetch'],
  ],
])('%s', async (_, { isPending = false, offer = nothing, fetched = notNew }, steps) => {
  const taken: string[] = [];
  const facility = {
    check: async () => (taken.push('check'), offer),
    fetch: async () => (taken.push('fetch'), fetched),
    reload: async () => void taken.push('reload'),
  };
  const isApplied = await applyHotfix(facility, { isPending }, (phase) => taken.push(phase));
  expect(taken).toEqual(steps);
  // The result has to be true in exactly those rows that end in a reload.
  expect(isApplied).toBe(steps.includes('reload'));
});

const resting: UpdateProgress = {
  isChecking: false,
  isDownloading: false,
  isRestarting: false,
  isPending: false,
  downloadProgress: undefined,
};

// 0.456 gives 45.6 and rounds to 46, 1.2 is clamped to 1, and NaN counts as 0. The idle phase wins
// over a download of the facility, while a check of the facility takes over the label of a
// download and leaves its bar at 0.
test.each<[HotfixPhase, Partial<UpdateProgress>, string, number | null]>([
  ['idle', { isDownloading: true }, 'hotfixButton', null],
  ['checking', {}, 'hotfixChecking', null],
  ['downloading', {}, 'hotfixDownloadingWithProgress', 0],
  ['downloading', { downloadProgress: 0.456 }, 'hotfixDownloadingWithProgress', 46],
  ['downloading', { downloadProgress: 1.2 }, 'hotfixDownloadingWithProgress', 100],
  ['downloading', { downloadProgress: NaN }, 'hotfixDownloadingWithProgress', 0],
  ['downloading', { isChecking: true }, 'hotfixChecking', 0],
  ['restarting', {}, 'hotfixRestarting', null],
])('%s with %j shows %s and %j percent', (phase, facility, label, percent) => {
  const view = viewHotfix(phase, { ...resting, ...facility });
  expect(view.label).toBe(label);
  expect(view.progress === null ? null : percentOf(view.progress)).toBe(percent);
});

// The message is trimmed before it is judged, so one of blanks falls back, as does a thrown
// string, which is no Error.
test.each([
  [new Error(' No space left '), 'Failed: No space left'],
  [new Error('  '), 'Failed'],
  ['No space left', 'Failed'],
])('the failure %p reads "%s"', (failure, text) => {
  expect(formatHotfixErrorMessage(failure, 'Failed', (reason) => `Failed: ${reason}`)).toBe(text);
});
