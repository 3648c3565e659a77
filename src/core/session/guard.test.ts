import { create } from 'zustand';
import { wait } from '@/core/commands/wait';
import { useActivationTaskResultStore } from '@/core/stores/newcomer/activationTaskResultStore';
import { useOnboardingStore } from '@/core/stores/newcomer/onboardingStore';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { guardedLoad, guardedSave } from './guard';
import { signInAs } from './testSession';

jest.spyOn(console, 'info').mockImplementation();

/** Requests stay pending until `answer`. Responses hold the name and attempt of the request: "a1", "a2". */
function slowServer() {
  const waiting = new Map<string, () => void>();
  const asked = new Map<string, number>();
  return {
    asked,
    request: (name: string) => () =>
      new Promise<string>((resolve) => {
        const times = (asked.get(name) ?? 0) + 1;
        asked.set(name, times);
        waiting.set(name, () => resolve(`${name}${times}`));
      }),
    async answer(name: string) {
      waiting.get(name)?.();
      await wait();
    },
  };
}

it.each<[what: string, steps: string, held: string, asksAgain: string | null]>([
  ['loads answered in turn', 'load a, load b, a, b', 'b1', null],
  ['an older load comes last', 'load a, load b, b, a', 'b1', 'a'],
  ['a save goes in while a load runs', 'load a, save b, b, a', 'b1', 'a'],
  ['so does one that began before the load', 'save b, load a, b, a', 'b1', 'a'],
  ['a save that changed nothing', 'load a, save nothing, nothing, a', 'a1', null],
  ['a save tells what it did, also after a newer load', 'save a, load b, b, a', 'a1', null],
  ['saves answered in turn', 'save a, save b, a, b', 'b1', null],
  ['an older save comes last', 'save a, save b, b, a', 'b1', null],
  ['saves of different parts', 'part a, part b, b, a', 'a1', null],
  ['a save that only looks at this store', 'look a, save b, b, a', 'b1', null],
  ['somebody else signs in', 'load a, save b, sign in, a, b', '', null],
])('%s: %s', async (_, steps, held, asksAgain) => {
  signInAs('ada');
  const server = slowServer();
  const useStore = create(() => ({ value: '' }));
  const write = (value: string) => {
    if (!value.startsWith('nothing')) useStore.setState({ value });
  };
  for (const step of steps.split(', ')) {
    const [act, name] = step.split(' ');
    const request = server.request(name ?? '');
    if (step === 'sign in') signInAs('ben');
    else if (act === 'load') void guardedLoad(request, { into: useStore, write });
    else if (act === 'save') void guardedSave(request, { into: useStore, write });
    else if (act === 'part') void guardedSave(request, { into: useStore, write, as: 'part' });
    else if (act === 'look') void guardedSave(request, { into: useStore, write, as: 'aside' });
    else await server.answer(step);
  }
  expect(useStore.getState().value).toBe(held);
  expect([...server.asked].filter(([, times]) => times > 1)).toEqual(asksAgain ? [[asksAgain, 2]] : []);
  if (asksAgain) {
    await server.answer(asksAgain);
    expect(useStore.getState().value).toBe(`${asksAgain}2`);
  }
});

it('does not bring onboarding back with a profile from before its end', async () => {
  const { setOnboardingCompleted: write } = useOnboardingStore.getState();
  const server = slowServer();
  // `setProfile` also writes the flag to the onboarding store.
  void guardedLoad(server.request('profile'), { into: useUserProfileStore, write: () => write(false) });
  await guardedSave(async () => true, { into: useOnboardingStore, write });
  await server.answer('profile');
  expect(useOnboardingStore.getState().onboardingCompleted).toBe(true);
  expect(server.asked.get('profile')).toBe(2);
});

it('keeps a profile when another load, begun later, has told of onboarding first', async () => {
  const server = slowServer();
  const setProfile = jest.fn();
  void guardedLoad(server.request('profile'), { into: useUserProfileStore, write: setProfile });
  void guardedLoad(server.request('activation'), { into: useActivationTaskResultStore, write: () => {} });
  await server.answer('activation');
  await server.answer('profile');
  expect(setProfile).toHaveBeenCalledWith('profile1');
  expect(server.asked.get('profile')).toBe(1);
});
