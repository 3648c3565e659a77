/*
 * Checks which agents still have to pass the gate and how a Home link is read, spreading each
 * row's fields over an agent that needs none.
 */
import { needsGate, readHomeLink } from './homeRules';

test.each<[object, boolean]>([
  [{}, false],
  [{ role: 'oracle' }, true],
  [{ setupState: 'needs_profile_setup' }, true],
  [{ hasClickedPassedVerdictCard: false }, true],
])('an agent with %j needs the gate: %s', (fields, needs) => {
  expect(
    needsGate({ role: 'companion', setupState: 'ready', hasClickedPassedVerdictCard: true, ...fields }),
  ).toBe(needs);
});

test('a link is read without its spaces, and what it cannot mean is dropped', () => {
  // The blank itemId becomes undefined, which toEqual treats like an absent key, so it is not
  // listed.
  expect(readHomeLink({ layoutState: ' desktop ', itemId: '  ', _pendingDeepLinkHandled: ' 1' })).toEqual({
    chatLayoutState: 'desktop',
    pendingDeepLinkHandled: true,
  });
  expect(readHomeLink({ layoutState: 'wide' }).chatLayoutState).toBeUndefined();
});
