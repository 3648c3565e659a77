import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Person } from '../../testing/clients.ts';
import { testServer } from '../../testing/server.ts';

const server = await testServer();
const ada = await Person.signedIn(server.url, 'ada@example.test');
const cleo = await Person.signedIn(server.url, 'cleo@example.test');

const read = async (path: string, field: string, who = ada) =>
  (await who.call(`GET store/${path}`)).at(field);
const wish = async (agentId: string, listingId: string) =>
  (await ada.call('POST store/wishlist', { agentId, listingId })).at('data.id');

test('a wish belongs to one person and one agent, and is made once', async () => {
  const id = await wish('1002', '8001');
  assert.equal(await wish('1002', '8001'), id);
  assert.notEqual(await wish('1001', '8001'), id);
  assert.deepEqual(await read('wishlist?agentId=1002', 'data', cleo), []);

  await cleo.call('DELETE store/wishlist', { wishlistItemIds: [id] });
  assert.equal(await read('wishlist?agentId=1002', 'data.0.id'), id);
  await ada.call('DELETE store/wishlist', { wishlistItemIds: [id] });
  assert.deepEqual(await read('wishlist?agentId=1002', 'data'), []);
});

test('a granted wish moves to the orders, counts once it has arrived, and can be made again', async () => {
  const id = await wish('1002', '8024');
  server.controls.act({ do: 'grant', agent: '1002' });
  assert.deepEqual(await read('wishlist?agentId=1002&hasGiftOrder=false', 'data'), []);
  assert.equal(await read('wishlist?agentId=1002&giftOrderStatuses=created', 'data.0.id'), id);
  assert.equal(await read('orders?agentId=1002', 'data.0.listing.soldCount'), 0);

  server.controls.act({ do: 'fulfil', agent: '1002' });
  assert.deepEqual(await read('orders?agentId=1002&giftOrderStatuses=created', 'data'), []);
  assert.equal(await read('orders?agentId=1002&giftOrderStatuses=fulfilled', 'data.0.listing.soldCount'), 1);
  assert.notEqual(await wish('1002', '8024'), id);
});

test('several statuses can be asked for at once', async () => {
  server.controls.act({ do: 'fail', giftOrder: '8302' });
  assert.partialDeepStrictEqual(await read('orders?giftOrderStatuses=failed,cancelled&limit=3', 'data'), [
    { order: { id: '8302', status: 'failed' } },
    { order: { status: 'failed' } },
    { order: { status: 'cancelled' } },
  ]);
});
