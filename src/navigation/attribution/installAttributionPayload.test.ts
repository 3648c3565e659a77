/*
 * Tests how a raw payload becomes analytics params, a link and an invite code. The reader keeps no
 * state, so these tests are independent of one another, and most are tables of a payload with its
 * expected result.
 */
import { readAttributionPayload } from './installAttributionPayload';

it('takes values from the inner record first, and gives some of them two names', () => {
  const payload = {
    campaign: 'outer',
    af_channel: 'mail',
    status: 'Non-organic',
    data: { campaign: ' inner ', deep_link_sub1: 'friend', pid: 7, click_time: '', install_time: null },
  };
  // The inner campaign beats the outer one and appears under two names. deep_link_sub1 beats
  // af_channel as the channel, pid stands in for media_source, and the empty and null times are
  // left out.
  expect(readAttributionPayload('deep_link', payload).params).toEqual({
    attribution_source: 'appsflyer',
    attribution_callback_source: 'deep_link',
    channel: 'friend',
    campaign: 'inner',
    deep_link_sub1: 'friend',
    af_media_source: 7,
    af_campaign: 'inner',
    af_deep_link_sub1: 'friend',
    af_channel: 'mail',
  });
});

// af_status is there so that params exist even when the first launch can't be read, as with "yes".
it.each([
  ['a text', ' TRUE ', true],
  ['a boolean', false, false],
  ['no answer', 'yes', undefined],
])('reads the first launch from %s', (_, is_first_launch, expected) => {
  const { params } = readAttributionPayload('install_conversion', { is_first_launch, af_status: 'Organic' });
  expect(params?.af_is_first_launch).toBe(expected);
});

it.each([null, 'text', ['deep_link_sub2', '/chat/3'], {}, { data: [] }, { unknown: '/chat/3' }])(
  'finds nothing in %j',
  (payload) => expect(readAttributionPayload('deep_link', payload)).toEqual({}),
);

// deep_link_sub2 comes before deeplink or deepLink, and af_dp comes last. A number is no text, so
// 5 lets af_dp have its turn.
it.each([
  [{ af_dp: '/chat/3' }, '/chat/3'],
  [{ af_dp: 'kestova://chat/3', deepLink: '/agent/5' }, '/agent/5'],
  [
    { deeplink: '/agent/5', data: { deep_link_sub2: 'https://example.test/a?b=c' } },
    'https://example.test/a?b=c',
  ],
  // The first link counts, even if it can't be used.
  [{ deep_link_sub2: '/world?tab=x', af_dp: '/chat/3' }, undefined],
  [{ deepLink: 'no link', af_dp: '/chat/3' }, undefined],
  [{ deeplink: 5, af_dp: '/chat/3' }, '/chat/3'],
])('%j leads to %s', (payload, link) => {
  expect(readAttributionPayload('deep_link', payload).link).toBe(link);
});

// The code counts only beside the value bounty_referral; it is trimmed, and one that is too short
// or has a hyphen is refused.
it.each([
  [{ deep_link_value: 'bounty_referral', deep_link_sub1: ' Ab12Cd ' }, 'Ab12Cd'],
  [{ af_deep_link_value: 'bounty_referral', data: { af_deep_link_sub1: 'Ab12' } }, 'Ab12'],
  [{ deep_link_value: 'bounty_referral', deep_link_sub1: 'Ab' }, undefined],
  [{ deep_link_value: 'bounty_referral', deep_link_sub1: 'Ab-12Cd' }, undefined],
  [{ deep_link_value: 'campaign', deep_link_sub1: 'Ab12Cd' }, undefined],
])('%j recommends with the code %s', (payload, code) => {
  expect(readAttributionPayload('deep_link', payload).inviteCode).toBe(code);
});

it('leads to where the install came from at the first start only', () => {
  const install = { af_dp: '/chat/3', deep_link_value: 'bounty_referral', deep_link_sub1: 'Ab12Cd' };
  const linkAt = (isFirst: boolean) => {
    const { link, inviteCode } = readAttributionPayload('install_conversion', {
      ...install,
      is_first_launch: isFirst,
    });
    return [link, inviteCode];
  };
  expect(linkAt(true)).toEqual(['/chat/3', 'Ab12Cd']);
  // At a later start the same payload gives neither link nor code, so the user isn't led there
  // again.
  expect(linkAt(false)).toEqual([undefined, undefined]);
});
