/*
 * Runs the post composer hook against a small server in memory and checks what becomes of a text:
 * posted once, kept as a draft, or gone. A request to create a post stays open until the test
 * chooses its ending, so composers can be closed, opened and used in between. Other requests are
 * answered at once unless the test cuts them. Drafts are checked by opening one composer after the
 * other, and at some points in the raw storage too, as a killed app would leave them.
 */
import { act, renderHook } from '@testing-library/react-native';
import { File, Paths } from 'expo-file-system';
import { ApiException, connectionFailure } from '@/core/api/request/errors';
import { DOUBLE_PRESS_MS } from '@/core/commands/commands';
import { wait } from '@/core/commands/wait';
import type { UserPostRequest } from '@/core/records/contents';
import { signInAs } from '@/core/session/testSession';
import { clearPostDraftsOf } from '@/core/stores/postDraftStore';
import type { AppPhase } from '@/platform/app/appState';
import { pickers } from '@/platform/files/pickers';
import { showAlert } from '@/platform/screens/alert';
import { storage } from '@/platform/storage';
import { usePostComposer } from './usePostComposer';

/** "lost" and "cut" both end without an answer; the server has only the first. */
type Ending = 'answered' | 'lost' | 'cut' | 'refused';
interface Post {
  id: string;
  description: string;
  visibility: string;
  publishedAt: string;
}
/**
 * Jest lifts the mock factories above the other code and lets them use outer variables whose names
 * begin with "mock", hence the prefix here and below.
 */
const mockServer = {
  posts: [] as Post[],
  waiting: [] as ((ending: Ending) => void)[],
  /** The next request of this kind doesn't arrive. */
  cut: '',
  /** Runs once, before the server answers a change of visibility. */
  whileChanging: async () => {},
};

jest.spyOn(console, 'info').mockImplementation();
jest.mock('expo-router', () => ({ useIsFocused: () => true }));
jest.mock('@/navigation/useLeaveScreen', () => ({ useLeaveScreen: () => () => {} }));
jest.mock('@/platform/screens/alert', () => ({ showAlert: jest.fn() }));
/**
 * Called through an arrow function in the factory, so a test can put in a slower correction later.
 */
let mockCorrection = async () => {};
jest.mock('@/platform/text/autocorrection', () => ({ lastWordCorrected: () => mockCorrection() }));
const mockListeners = new Set<(phase: AppPhase) => void>();
jest.mock('@/platform/app/appState', () => ({
  appState: {
    subscribe(listener: (phase: AppPhase) => void) {
      mockListeners.add(listener);
      return () => void mockListeners.delete(listener);
    },
  },
}));
/** As an iPhone's app switcher does, where the user may end the app. */
const hideApp = () => act(async () => mockListeners.forEach((tell) => tell('inactive')));
/**
 * The raw stored text, or null when nothing is stored.
 */
const storedDrafts = () => storage.getItem('kestova-post-composer-draft-v1');
jest.mock('@/core/api/request/endpoint', () => ({
  ...jest.requireActual('@/core/api/request/endpoint'),
  // The list leaves out the visibility, so a composer that finds its post there can't tell from it
  // whether the post is public.
  loadData: (name: string) =>
    mockAnswer(name, () => mockServer.posts.map(({ visibility: _, ...item }) => item)),
  // Creating waits for the test. Whatever else is sent counts as a change of visibility, which the
  // server applies before it answers.
  sendForData: (name: string, parts: { path: { id: string }; body: UserPostRequest }) =>
    name === 'POST users/me/posts'
      ? mockCreate(parts.body)
      : mockAnswer(name, async () => {
          const changed = mockServer.posts.find(({ id }) => id === parts.path.id);
          if (changed) changed.visibility = parts.body.visibility;
          const { whileChanging } = mockServer;
          // Taken out before it runs, because the callback may itself cause another change and
          // would otherwise be called again by that one.
          mockServer.whileChanging = async () => {};
          await whileChanging();
        }),
}));

async function mockAnswer<R>(name: string, answer: () => R): Promise<R> {
  // Every name starts with an empty string, so "-" takes its place when nothing is to be cut. A
  // cut hits one request and is then used up, and since it throws before the answer is made, the
  // server stays unchanged.
  if (!name.startsWith(mockServer.cut || '-')) return answer();
  mockServer.cut = '';
  throw connectionFailure('cut');
}

let lastId = 0;
const mockCreate = ({ text, visibility }: UserPostRequest) =>
  new Promise((resolve, reject) => {
    // The post comes into being when the test ends the request, not when it is sent. With "lost"
    // it is on the server although the composer sees a connection failure; with "cut" the composer
    // sees the same kind of failure and the server has nothing.
    mockServer.waiting.push((ending) => {
      const post = {
        id: String((lastId += 1)),
        description: text,
        visibility,
        publishedAt: new Date().toISOString(),
      };
      if (ending === 'answered' || ending === 'lost') mockServer.posts.unshift(post);
      if (ending === 'answered') resolve(post);
      else reject(ending === 'refused' ? new ApiException(400, 'NO', 'No.') : connectionFailure(ending));
    });
  });
/**
 * Ends the oldest open request, and does nothing if none is open.
 */
const end = (ending: Ending) => act(async () => mockServer.waiting.shift()?.(ending));
const posted = () => mockServer.posts.map(({ description, visibility }) => `${description}/${visibility}`);

/**
 * Opens a composer and types the text, if there is one. Without an argument it shows what the hook
 * itself opens with, such as a draft.
 */
async function open(text?: string) {
  const toasts: string[] = [];
  const { result, unmount } = await renderHook(() => usePostComposer((message) => toasts.push(message)));
  const write = (words: string) => act(async () => result.current.type(words));
  if (text !== undefined) await write(text);
  /** An empty composer asks nothing. */
  const answer = async (wish: 'Discard' | 'Save draft') => {
    // Cleared first, so that the buttons read below belong to this cancel and not to an earlier
    // alert.
    jest.mocked(showAlert).mockClear();
    await act(async () => result.current.cancel());
    const buttons = jest.mocked(showAlert).mock.lastCall?.[2];
    await act(async () => buttons?.find((button) => button.text === wish)?.onPress?.());
  };
  return {
    answer,
    toasts,
    // Read from the latest render at each call, as the text may change from outside when a failed
    // post comes back.
    text: () => result.current.draft.text,
    photos: () => result.current.draft.media.length,
    addPhotos: () => act(async () => result.current.addPhotos()),
    removeFirst: () => act(async () => result.current.removeMedia(result.current.draft.media[0]?.id ?? '')),
    write,
    hide: () => act(async () => result.current.setVisibility('self')),
    // Returns while the request is still open; the tests wait for it before they choose the
    // ending.
    post: () => act(async () => result.current.publish()),
    /** As a tapped notification does. */
    close: () => act(async () => unmount()),
    // Leaving the screen is mocked to do nothing, so the composer is unmounted by hand after the
    // answer.
    async leave(wish: 'Discard' | 'Save draft') {
      await answer(wish);
      await act(async () => unmount());
    },
  };
}
type Composer = Awaited<ReturnType<typeof open>>;

async function postUntil(composer: Composer, ending: Ending) {
  await composer.post();
  await end(ending);
}

/** What one composer after the other opens with. */
async function drafts() {
  // Discards each draft after noting it, or the next composer would open with the same one. So the
  // drafts are used up by the call, and the list ends at the first composer without text.
  const texts: string[] = [];
  for (let next = await open(); next.text(); next = await open()) {
    texts.push(next.text());
    await next.leave('Discard');
  }
  return texts;
}

let user = '';
// A new user name for each test keeps its drafts apart from those of the test before, which are
// cleared as well. The names share their counter with the ids of the posts.
beforeEach(async () => {
  await clearPostDraftsOf(user);
  signInAs((user = `user ${(lastId += 1)}`));
  Object.assign(mockServer, { posts: [], waiting: [], cut: '', whileChanging: async () => {} });
  mockCorrection = async () => {};
});

// The second column happens between writing and closing; the third is what later composers open
// with. The post in the last row is never answered, and its text must not be offered while it is
// under way.
test.each<[when: string, act: (composer: Composer) => unknown, kept: string[]]>([
  ['in the middle of a sentence', () => {}, ['First']],
  ['after its draft was discarded', (composer) => composer.leave('Discard'), []],
  ['by a change of user', () => act(async () => signInAs('ben')), []],
  ['after all was deleted', (composer) => composer.write(''), []],
  ['while its post is under way', (composer) => composer.post(), []],
])('a composer that is closed %s', async (_, before, kept) => {
  const composer = await open('First');
  await before(composer);
  await composer.close();
  expect(await drafts()).toEqual(kept);
});

// "lost" and "cut" look alike to the composer, but after "lost" the post is in the server's list,
// so "First" counts as sent. After "cut" it isn't, and "First" returns ahead of "Second".
test.each<[Ending, drafts: string[]]>([
  ['answered', ['Second']],
  ['lost', ['Second']],
  ['cut', ['First', 'Second']],
  ['refused', ['First', 'Second']],
])('a saved draft is posted, the next one saved meanwhile, and the request is %s', async (ending, kept) => {
  await (await open('First')).leave('Save draft');
  const slow = await open();
  await slow.post();
  await slow.close();
  const next = await open();
  // The text under way is held back, or it could be posted a second time from here.
  expect(next.text()).toBe('');
  await next.write('Second');
  await next.leave('Save draft');
  // Should the app be killed now, both are there at the next start.
  expect(await storedDrafts()).toMatch(/Second.*First/);

  await end(ending);
  expect(await drafts()).toEqual(kept);
});

// Hiding the app stores the text while its composer is still open. That stored copy belongs to
// this composer, and its fate follows what the composer does next.
test.each<[then: string, act: (composer: Composer) => unknown, kept: string[]]>([
  ['closed by a tapped push', () => {}, ['First, and more']],
  ['discarded', (composer) => composer.leave('Discard'), []],
  ['posted', (composer) => postUntil(composer, 'answered'), []],
  ['posted in vain', (composer) => postUntil(composer, 'refused'), ['First, and more']],
])(
  "a post that is stored while the app is away is no other composer's until it is %s",
  async (_, then, kept) => {
    const composer = await open('First');
    await hideApp();
    await composer.write('First, and more');
    await hideApp();
    // The pattern allows a single opening brace, so the second hiding must have replaced the first
    // copy rather than added another draft.
    expect(await storedDrafts()).toMatch(/^{"text":"First, and more"[^{]*}$/);
    const other = await open();
    expect(other.text()).toBe('');
    await other.close();

    await then(composer);
    // While the page slides away.
    await hideApp();
    // The app was hidden once more just before this. A text that was discarded or posted must not
    // be stored again by that, nor by the closing.
    await composer.close();
    expect(await drafts()).toEqual(kept);
  },
);

test.each<Ending>(['answered', 'refused'])(
  'a post whose composer was closed is stored while it is under way, and is then %s',
  async (ending) => {
    const slow = await open('First');
    await slow.post();
    await slow.close();
    // Should the app be killed now, it is there at the next start.
    expect(await storedDrafts()).toMatch(/First/);
    const other = await open();
    expect(other.text()).toBe('');
    await other.close();
    await end(ending);
    expect(await drafts()).toEqual(ending === 'answered' ? [] : ['First']);
    // Nothing may remain in storage either, not even an empty list.
    expect(await storedDrafts()).toBeNull();
  },
);

// The open composer has nothing to lose, so it takes the failed text over at once. From then on it
// is its own: posted from there, it leaves no draft behind.
test('a post that fails late comes back to the next composer, which is still empty', async () => {
  const slow = await open('First');
  await slow.post();
  await slow.close();
  const next = await open();
  await end('refused');
  expect(next.text()).toBe('First');
  await next.post();
  await end('answered');
  await next.close();
  expect([posted(), await drafts()]).toEqual([['First/public'], []]);
});

// Both composers are without text, yet neither is untouched. A public text that landed in them
// would take on the wrong visibility or get photos that were meant for another post.
test('a post that fails late stays out of a composer that is set to "Only me", or waits for photos', async () => {
  const picked = { uri: 'b.jpg', fileName: null, mimeType: null, width: 4, height: 3, durationMs: null };
  let pick = () => {};
  // The picker stays open until the test calls pick, which happens after the refusal. So the
  // failed post arrives while the photos are still awaited.
  jest
    .spyOn(pickers, 'pickMedia')
    .mockReturnValue(new Promise((resolve) => (pick = () => resolve([picked]))));
  const slow = await open('First');
  await slow.post();
  await slow.close();
  const hidden = await open();
  await hidden.hide();
  const picking = await open();
  await picking.addPhotos();
  await end('refused');
  await act(async () => pick());
  expect([hidden.text(), picking.text(), picking.photos()]).toEqual(['', '', 1]);
  await picking.leave('Discard');
  await hidden.close();
  expect(await drafts()).toEqual(['First']);
});

// The composer has been left but is still mounted. A failed text put into it would vanish with it,
// and the success of the earlier post must not take the newly saved "Second" along.
test.each<[written: string, Ending, kept: string[]]>([
  ['', 'refused', ['First']],
  ['Second', 'answered', ['Second']],
])('while a composer with "%s" slides away, an earlier post is %s', async (written, ending, kept) => {
  const slow = await open('First');
  await slow.post();
  await slow.close();
  const left = await open(written);
  // With no text there is no alert, so in the first row this just cancels.
  await left.answer('Save draft');
  await end(ending);
  await left.close();
  expect(await drafts()).toEqual(kept);
});

test.each<[as: string, act: (composer: Composer) => unknown]>([
  ['saved', (composer) => composer.leave('Save draft')],
  ['still being written', () => {}],
  ['being sent', (composer) => composer.post()],
])(
  'when the session ends, a post that is %s waits for its author, and for nobody else',
  async (_, before) => {
    signInAs('ada');
    const composer = await open('First');
    await before(composer);
    await act(async () => signInAs(null));
    await composer.close();
    // Of the three rows, the one being sent has an open request. Its refusal comes when nobody is
    // signed in, and the text must still find its way back to its author.
    if (mockServer.waiting.length > 0) await end('refused');
    signInAs('ben');
    const other = await open();
    expect(other.text()).toBe('');
    await other.write('Of Ben');
    await other.close();
    signInAs('ada');
    // Signing in again brings back the drafts of that user, while those of the other stay stored
    // and unseen.
    expect(await drafts()).toEqual(['First']);
    signInAs('ben');
    expect(await drafts()).toEqual(['Of Ben']);
  },
);

test.each([
  ['is offered to who is signed in', () => {}, ['Old']],
  ['goes when the user changes', () => signInAs('ben'), []],
])('a stored draft that names no author %s', async (_, before, kept) => {
  // Written straight to storage, without an author, before any composer is opened.
  await storage.setItem('kestova-post-composer-draft-v1', JSON.stringify({ text: 'Old' }));
  before();
  expect(await drafts()).toEqual(kept);
});

test('a post that is answered after the session has ended leaves no draft', async () => {
  signInAs('ada');
  const composer = await open('First');
  // Stores a copy before the post is sent. The answer comes after the sign-out and has to remove
  // that copy, or the author would find a text that is already posted.
  await hideApp();
  await composer.post();
  await act(async () => signInAs(null));
  await composer.close();
  await end('answered');
  signInAs('ada');
  expect([posted(), await drafts()]).toEqual([['First/public'], []]);
});

test('nothing of a post that fails late is kept for the next user', async () => {
  const slow = await open('First');
  await slow.post();
  await slow.close();
  signInAs('ben');
  // The refusal arrives under another user, who must not see the text of the one before.
  await end('refused');
  expect(await drafts()).toEqual([]);
});

test('who hides a post after its answer was lost gets one private post, however often it takes', async () => {
  const composer = await open('Secret');
  await composer.post();
  // The composer can't look at the list after the failure, so it doesn't learn that the post has
  // arrived.
  mockServer.cut = 'GET';
  await end('lost');
  expect(posted()).toEqual(['Secret/public']);

  await composer.hide();
  // The second press finds the post, but the change of visibility is cut, so it is still public.
  // The third press repeats the change. No request to create is open at the end, which shows that
  // no second post was attempted.
  mockServer.cut = 'PATCH';
  await composer.post();
  expect(posted()).toEqual(['Secret/public']);
  await composer.post();
  expect([posted(), mockServer.waiting.length]).toEqual([['Secret/self'], 0]);
});

// The number tells whether the words still count as the same post. Staying in the composer or in a
// draft keeps the link to the lost request; discarding or deleting them breaks it, and the same
// words then make a second post.
test.each<[meanwhile: string, posts: number, act: (composer: Composer) => Promise<Composer>]>([
  ['stayed in the composer', 1, async (composer) => composer],
  ['lay in a draft', 1, (composer) => composer.leave('Save draft').then(() => open())],
  ['were discarded and written again', 2, (composer) => composer.leave('Discard').then(() => open('Hello'))],
  [
    'were discarded, written again and saved',
    2,
    async (composer) => {
      await composer.leave('Discard');
      await (await open('Hello')).leave('Save draft');
      return open();
    },
  ],
  [
    'were deleted and written again',
    2,
    async (composer) => {
      await composer.write('');
      await composer.write('Hello');
      return composer;
    },
  ],
])('hours after a lost answer, words that %s end up in %i post(s)', async (_, posts, spendHours) => {
  const composer = await open('Hello');
  await composer.post();
  mockServer.cut = 'GET';
  await end('lost');
  const next = await spendHours(composer);
  // Three hours later, so that the recognition can't rest on the post being recent.
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 3 * 3_600_000);
  await next.post();
  // A request is open where the words count as new. In the other rows the post is found on the
  // server and there is nothing to end.
  if (mockServer.waiting.length > 0) await end('answered');
  clock.mockRestore();
  await next.close();
  expect([posted().length, await drafts()]).toEqual([posts, []]);
});

test('who hides a post while its visibility is being changed gets a private one', async () => {
  const composer = await open('Secret');
  const next = await open('Secret');
  await next.hide();
  // The second composer presses post when the server has applied the first one's change but not
  // yet answered it. The later wish, to hide the post, has to win.
  mockServer.whileChanging = next.post;
  await composer.post();
  await end('lost');
  await composer.close();
  await next.close();
  expect([await drafts(), posted()]).toEqual([[], ['Secret/self']]);
});

// The second press must not send a request of its own while the first is open, as the server would
// then have two posts. It waits for the ending and hides the post that came of it.
test.each<[Ending, cut: string]>([
  ['answered', ''],
  ['answered', 'PATCH'],
  ['lost', ''],
  ['lost', 'PATCH'],
  ['refused', ''],
])(
  'the same words again, now hidden, while the first request is under way, make one private post: %s %s',
  async (ending, cut) => {
    const slow = await open('Secret');
    await slow.post();
    await slow.close();
    const next = await open('Secret');
    await next.hide();
    await hideApp();
    await next.post();
    mockServer.cut = cut;
    await end(ending);
    // If the hiding was cut, the post exists and another press hides it. If the first request was
    // refused, there is no post, so the press creates one, which needs an answer of its own.
    if (cut || ending === 'refused') await next.post();
    if (ending === 'refused') await end('answered');
    await next.close();
    expect([posted(), mockServer.waiting.length, await drafts()]).toEqual([['Secret/self'], 0, []]);
  },
);

// The press waits for the correction, which reaches the composer as one more change of text. The
// text must be read after that, even though the composer has been closed by then: "wrold" is on
// screen at the press and "world" is sent.
test('a post has its last word as corrected after the press, also if the composer closes in that moment', async () => {
  let correct = () => {};
  mockCorrection = () => new Promise((resolve) => (correct = resolve));
  const composer = await open('Hello wrold');
  await composer.post();
  await composer.write('Hello world');
  await composer.close();
  await act(async () => correct());
  await end('answered');
  expect([posted(), await drafts()]).toEqual([['Hello world/public'], []]);
});

test('two quick taps on the cross of a photo remove one', async () => {
  const picked = ['a', 'b', 'c'].map((name) => {
    // Real files, since photos that are missing on the phone are dropped from a post.
    const photo = new File(Paths.cache, `${name}.jpeg`);
    photo.write('pixels');
    return { uri: photo.uri, fileName: null, mimeType: null, width: 4, height: 3, durationMs: null };
  });
  jest.spyOn(pickers, 'pickMedia').mockResolvedValue(picked);
  const composer = await open();
  await composer.addPhotos();
  await composer.removeFirst();
  // The first photo is now another one, so this tap names a different id. It is ignored because it
  // follows too quickly: three photos become two, and one is left after the pause.
  await composer.removeFirst();
  expect(composer.photos()).toBe(2);
  await act(() => wait(DOUBLE_PRESS_MS));
  await composer.removeFirst();
  expect(composer.photos()).toBe(1);
  await composer.leave('Discard');
});

test('photos that the phone has deleted leave the post, which is not sent without a word', async () => {
  const photo = new File(Paths.cache, 'evening.jpeg');
  await photo.write('pixels');
  const picked = { uri: photo.uri, fileName: null, mimeType: null, width: 4, height: 3, durationMs: null };
  jest.spyOn(pickers, 'pickMedia').mockResolvedValue([picked]);
  const composer = await open('One evening');
  await composer.addPhotos();
  expect(composer.photos()).toBe(1);
  // Gone between picking and posting, as when the system empties its cache.
  photo.delete();
  await composer.post();
  // The press sends nothing. It removes the missing photo and says so, and the text stays for the
  // user to decide; the next press posts it without the photo.
  expect(mockServer.waiting).toEqual([]);
  expect(composer).toMatchObject({ toasts: [expect.stringContaining('photos are no longer on this phone')] });
  expect([composer.text(), composer.photos()]).toEqual(['One evening', 0]);
  await postUntil(composer, 'answered');
  expect(posted()).toEqual(['One evening/public']);
});
