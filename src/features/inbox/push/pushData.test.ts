import { bannerContentOf, pushNotificationAnalyticsParams } from './pushData';

const fallback = { title: 'Kestova', body: 'New notification' };
const metaData = JSON.stringify({
  title: 'meta',
  message: 'meta',
  senderAvatarUrl: 'meta',
  deeplink: '/meta',
});

it.each<[string, unknown, object]>([
  ['a list', ['title'], fallback],
  ['a text', 'title', fallback],
  ['broken parts', { body: 'text', metaData: '{', title: 7, message: ' ' }, fallback],
  ['metadata that is a list', { metaData: '["title"]' }, fallback],
  ['metadata, but never its link', { metaData }, { title: 'meta', body: 'meta', avatarUrl: 'meta' }],
  [
    'the last key of the data before the first of the metadata',
    { metaData, title: ' top ', preview: 'top', image_url: 'top' },
    { title: 'top', body: 'top', avatarUrl: 'top' },
  ],
  [
    'the nested body before the top level',
    { title: 'top', deepLink: '/top', body: { title: 'nested', deeplink: '/nested' } },
    { ...fallback, title: 'nested', deeplink: '/nested' },
  ],
])('a banner reads %s', (_, data, expected) => {
  expect(bannerContentOf({ title: ' ', body: null, data }, fallback)).toEqual(expected);
});

it('prefers the texts of the notification itself', () => {
  const own = { title: 'Own', body: 'Words' };
  expect(bannerContentOf({ ...own, data: { metaData } }, fallback)).toMatchObject(own);
});

it('reports texts only, each from its own record', () => {
  const data = { sourceId: 7, sourceType: ' post ', agentId: 'top', metaData: '{"rawMessageType":"text"}' };
  expect(pushNotificationAnalyticsParams(data)).toEqual({
    has_deeplink: false,
    source_type: 'post',
    message_type: 'text',
  });
});
