/*
 * Plays the market through its HTTP interface as two signed-in people, while the server's controls
 * stand in for providers, moderators and the passing of time. Expected ids, balances and counts
 * refer to the server's prepared records, so a change there shows up here. Tests that end in a
 * balance check that a repeated or refused request moved tokens no more than once, or not at all.
 * Several run tables of cases, and some of those depend on the order of their rows.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import type { Controls } from '../../../src/core/records/controls.ts';
import { isRecord } from '../../http/json.ts';
import { Person, type Answer } from '../../testing/clients.ts';
import { testServer } from '../../testing/server.ts';

/**
 * The server is shared, yet the tests count on the same starting records: two of them each bring
 * task 5144 to four taken slots with a single claim.
 */
const server = await testServer();
const { act, clock, set } = server.controls;
/**
 * Ada begins with 1250 tokens and Cleo with none, so Ada does the buying and Cleo shows what
 * somebody without means or ownership gets.
 */
const ada = await Person.signedIn(server.url, 'ada@example.test');
const cleo = await Person.signedIn(server.url, 'cleo@example.test');

/**
 * 259200 seconds, after which a delivery that its buyer leaves unanswered is completed.
 */
const WINDOW_SECONDS = 72 * 3600;
/**
 * The error code where there is one, otherwise the HTTP status, which is why expected lists mix
 * 200 with names.
 */
const outcome = (answer: Answer) => answer.at('error.code') ?? answer.status;
const balanceOf = async (person: Person) => (await person.call('GET users/me/profile')).at('data.balance');
const taskOf = async (id: unknown, person = ada) =>
  (await person.call(`GET bounty/tasks/${id}`)).at('data.task');
const orderOf = async (id: unknown) => (await ada.call(`GET bounty/orders/${id}`)).at('data.order');
const gateOf = async (agent: string) => (await ada.call(`GET home/agents/${agent}`)).at('data.serviceGate');
/**
 * Fails on anything but a list, so that a missing one cannot pass for an empty one.
 */
const rowsOf = (list: unknown) => (Array.isArray(list) ? list.filter(isRecord) : assert.fail('Not a list.'));
/**
 * Both calls start before either is awaited, to catch work that is done twice. Sorting makes the
 * result independent of which call wins; 200 sorts before a code because digits precede letters.
 */
const twice = async (call: () => Promise<Answer>) =>
  (await Promise.all([call(), call()])).map(outcome).sort();

/**
 * Follows the cursor until there is none and returns the rows of the pages in the order they came.
 */
async function listed(query: string): Promise<Record<string, unknown>[]> {
  const tasks = [];
  let cursor: unknown = null;
  do {
    const page = await ada.call(`GET bounty/tasks?${query}${cursor ? `&cursor=${cursor}` : ''}`);
    tasks.push(...rowsOf(page.at('data.tasks')));
    cursor = page.at('data.meta.cursor');
  } while (cursor);
  return tasks;
}

/**
 * Goes the whole way of an upload: announce the file, put its bytes at the address received, keep
 * the object key. The three letters of the body match the announced size of 3.
 */
async function uploadedKey(person: Person): Promise<unknown> {
  const file = { fileName: 'sill.png', mimeType: 'image/png', sizeBytes: 3 };
  const plan = await person.call('POST uploads/materials/initiate', file);
  const headers = { 'Content-Type': file.mimeType, 'X-Object-Size': '3' };
  await fetch(String(plan.at('data.uploadUrl')), { method: 'PUT', headers, body: 'png' });
  return plan.at('data.objectKey');
}

/**
 * Enough for a bounty to be submitted. The reward is a text, as the draft editor demands, and the
 * three slots cost 0.3 together. The number of revisions is left out on purpose for the test of
 * the usual three.
 */
const complete = {
  title: 'A name',
  brief: 'For a cuckoo.',
  deliverableTag: 'story',
  rewardPerSlot: '0.1',
  quota: 3,
};
/**
 * Creates an empty draft and fills it by a second request, so the fields pass through the same
 * checks as a save in the editor.
 */
async function draftWith(fields: object): Promise<string> {
  const id = String((await ada.call('POST bounty/tasks', {})).at('data.task.id'));
  assert.equal((await ada.call(`PATCH bounty/tasks/${id}`, fields)).status, 200);
  return id;
}

test('every sort pages through the same published tasks, in its own order', async () => {
  // These ranks put the smaller first, the reverse of the catalogue's, so a plain ascending sort
  // can check them.
  const ranks: Record<string, (task: Record<string, unknown>) => number> = {
    default: ({ status }) => (status === 'open' ? 0 : 1),
    // Ids stand for age here: among the prepared bounties a higher id has to mean a later
    // creation.
    latest_desc: ({ id }) => -Number(id),
    reward_desc: ({ rewardPerSlot }) => -Number(rewardPerSlot),
    reward_asc: ({ rewardPerSlot }) => Number(rewardPerSlot),
    // The huge number lies beyond real dates, so bounties that aren't open or have no deadline
    // must come last. Their order among themselves is not checked.
    deadline_asc: ({ status, deadline }) =>
      status === 'open' && deadline ? Date.parse(String(deadline)) : 1e15,
  };
  for (const [sort, rank] of Object.entries(ranks)) {
    const tasks = await listed(`section=bounties&taskType=bounty&sort=${sort}`);
    // Fifty rows with fifty different ids show that no bounty is lost or repeated where one page
    // ends and the next begins.
    assert.deepEqual([tasks.length, new Set(tasks.map(({ id }) => id)).size], [50, 50], sort);
    assert.deepEqual(
      tasks.map(rank),
      tasks.map(rank).sort((a, b) => a - b),
      sort,
    );
  }
  // Popularity isn't a field that the table ranks by, so only the service in first place is
  // checked.
  assert.equal((await listed('section=bounties&taskType=service&sort=popular_desc'))[0]?.id, '5001');
});

test('filters combine, and the own list counts all of its groups', async () => {
  // The encoded comma separates two tags, and a task with either one matches. Drafts appear in the
  // own list but not in the public one, hence the empty result. Ids are expected newest first.
  const cases: [query: string, ids: string[]][] = [
    ['section=bounties&taskType=service&status=paused&filterTagKeys=video%2Cart', ['5025', '5011']],
    ['section=bounties&taskType=service&filterTagKeys=voice', ['5026', '5022', '5017', '5012', '5002']],
    ['section=bounties&taskType=bounty&status=expired&filterTagKeys=research', ['5104', '5102', '5091']],
    ['section=bounties&status=draft', []],
    ['section=mine&statusGroup=draft', ['5153', '5152']],
    ['section=mine&statusGroup=done', ['5092', '5091']],
  ];
  for (const [query, ids] of cases)
    assert.deepEqual(
      (await listed(query)).map(({ id }) => id),
      ids,
      query,
    );
  // Although the request asks for drafts only, the other groups are counted as well.
  const counts = (await ada.call('GET bounty/tasks?section=mine&statusGroup=draft')).at('data.counts');
  assert.deepEqual(counts, { draft: 2, pending: 1, active: 3, done: 2 });
});

test('what may not be done is refused and moves no token', async () => {
  const reason = { reason: 'Too green.' };
  const grounds = { reasonCode: 'delivery_mismatch', description: null, evidence: [] };
  // Each row names who asks, the request, the expected code and perhaps a body. Somebody else's
  // draft is answered as not found, which doesn't reveal that it exists, while somebody else's
  // order is forbidden. The five orders with three commands each make fifteen rows. For order 9037
  // the picture really is uploaded, so the conflict has to come from the order and not from the
  // key.
  const cases: [who: Person, operation: string, code: string, body?: object][] = [
    [cleo, 'POST bounty/tasks/5027/orders', 'INSUFFICIENT_BALANCE'],
    [ada, 'POST bounty/tasks/5023/orders', 'INSUFFICIENT_BALANCE'],
    [ada, 'POST bounty/tasks/5019/orders', 'BOUNTY_ORDER_ALREADY_ACTIVE'],
    [ada, 'POST bounty/tasks/5004/orders', 'BOUNTY_ORDER_UNAVAILABLE'],
    [ada, 'POST bounty/tasks/5021/orders', 'BOUNTY_ORDER_UNAVAILABLE'],
    [ada, 'POST bounty/tasks/5025/orders', 'BOUNTY_ORDER_UNAVAILABLE'],
    [ada, 'POST bounty/tasks/5144/orders', 'CONFLICT'],
    ...['5095', '5101', '5106', '5109', '5112', '5134'].map((id): [Person, string, string] => [
      ada,
      `POST bounty/tasks/${id}/claims`,
      'BOUNTY_CLAIM_UNAVAILABLE',
    ]),
    [cleo, 'GET bounty/tasks/5152', 'NOT_FOUND'],
    [cleo, 'POST bounty/tasks/5152/submit', 'NOT_FOUND'],
    [ada, 'DELETE bounty/tasks/5144', 'FORBIDDEN'],
    [ada, 'DELETE bounty/tasks/5095', 'CONFLICT'],
    [ada, 'PATCH bounty/tasks/5151', 'CONFLICT', { rewardPerSlot: '900' }],
    [cleo, 'GET bounty/orders/9053', 'FORBIDDEN'],
    [cleo, 'GET bounty/claims/9511/evidence', 'FORBIDDEN'],
    [ada, 'POST bounty/orders/9048/confirm', 'FORBIDDEN'],
    ...['9040', '9041', '9044', '9045', '9055'].flatMap((id) =>
      ['confirm', 'reject', 'appeal'].map((command): [Person, string, string, object] => [
        ada,
        `POST bounty/orders/${id}/${command}`,
        'CONFLICT',
        reason,
      ]),
    ),
    [ada, 'POST bounty/orders/9053/reject', 'VALIDATION_ERROR', { reason: ' ' }],
    [ada, 'POST bounty/orders/9040/appeals', 'BOUNTY_APPEAL_ALREADY_OPEN', grounds],
    [ada, 'POST bounty/orders/9041/appeals', 'appeal_window_closed', grounds],
    [ada, 'POST bounty/orders/9043/appeals', 'VALIDATION_ERROR', grounds],
    [
      ada,
      'POST bounty/orders/9042/appeals',
      'VALIDATION_ERROR',
      { ...grounds, evidence: [{ r2Key: 'none' }] },
    ],
    [ada, 'POST bounty/orders/9054/evidence', 'VALIDATION_ERROR', { r2Key: 'none' }],
    [ada, 'POST bounty/orders/9037/evidence', 'CONFLICT', { r2Key: await uploadedKey(ada) }],
    [ada, 'POST bounty/claims/9505/submit', 'CONFLICT', { completionNote: 'Again.' }],
  ];
  for (const [who, operation, code, body] of cases)
    assert.equal(outcome(await who.call(operation, body)), code, operation);
  // Checked after the whole table: a refusal that had booked something would show in these
  // balances.
  assert.deepEqual([await balanceOf(ada), await balanceOf(cleo)], [1250, 0]);
  // The order that Cleo couldn't pay for has neither taken a slot nor marked her as a buyer.
  assert.partialDeepStrictEqual(await taskOf('5027', cleo), { claimedCount: 0, viewer: { ordered: false } });
});

test('a service is paid once, delivered into chat and inbox, settled once, and can be ordered again', async () => {
  const order = () => ada.call('POST bounty/tasks/5009/orders');
  // Two orders at once, of which one is refused; the balance falls from 1250 to 1160, so the price
  // of 90 was taken once.
  assert.deepEqual(await twice(order), [200, 'BOUNTY_ORDER_ALREADY_ACTIVE']);
  assert.equal(await balanceOf(ada), 1160);
  assert.partialDeepStrictEqual(await taskOf('5009'), {
    remainingSeats: 2,
    viewer: { ordered: true, canOrder: false },
  });
  assert.partialDeepStrictEqual(await gateOf('1001'), { state: 'in_progress', revisionsLeft: 2 });

  // Reads the home messages and the system inbox together, since a delivery has to be announced in
  // both.
  const unread = async () => {
    const summary = await ada.call('GET messages/unread-summary');
    return ['unreadHomeMessageCount', 'messageInboxUnreadSummary.system'].map((name) =>
      Number(summary.at(`data.${name}`)),
    );
  };
  // Taken after the order, so that only what the delivery adds is measured.
  const before = await unread();
  act({ task: '5009', do: 'deliver' });
  clock({ advanceSeconds: 6 });
  // Exactly one more in each place; a delivery announced twice would fail here.
  assert.deepEqual(
    await unread(),
    before.map((count) => count + 1),
  );
  assert.partialDeepStrictEqual(await gateOf('1001'), { state: 'pending_review' });

  const id = (await ada.call('GET home/agents/1001/orders')).at('data.0.id');
  // Of two confirmations at once only one settles the order. The other finds it settled already.
  assert.deepEqual(await twice(() => ada.call(`POST bounty/orders/${id}/confirm`)), [200, 'CONFLICT']);
  assert.partialDeepStrictEqual(await gateOf('1001'), { state: 'completed', orderId: id });
  // Completion gives the seat back, from 2 to 3, which lets the same buyer order again below.
  assert.partialDeepStrictEqual(await taskOf('5009'), { remainingSeats: 3, completedCount: 21 });
  assert.equal((await order()).status, 200);
});

test('a draft is posted only when it is complete and paid for, to the millionth', async () => {
  // Three slots at 416.666667 cost 1250.000001, a millionth too much. At 416.666666 they cost
  // 1249.999998 and leave 0.000002. The last row changes nothing in the complete draft and pays
  // 0.3.
  const cases: [fields: object, status: number, balance: number][] = [
    [{ title: '' }, 422, 1250],
    [{ brief: '' }, 422, 1250],
    [{ deliverableTag: null }, 422, 1250],
    [{ rewardPerSlot: '0' }, 422, 1250],
    [{ deadline: '2020-03-01 18:00:00+08' }, 409, 1250],
    [{ rewardPerSlot: '416.666667' }, 402, 1250],
    [{ rewardPerSlot: '416.666666' }, 200, 0.000002],
    [{}, 200, 1249.7],
  ];
  for (const [fields, status, balance] of cases) {
    // Each row needs the full 1250 again, whatever the one before it has spent.
    server.controls.reset();
    const id = await draftWith({ ...complete, ...fields });
    const first = await ada.call(`POST bounty/tasks/${id}/submit`);
    // The answer to the second submission is not looked at; the balance tells whether it was
    // charged again.
    await ada.call(`POST bounty/tasks/${id}/submit`);
    // Just as long as moderation takes, so an accepted bounty is open by now and a refused one is
    // still a draft.
    clock({ advanceSeconds: 3 });
    assert.deepEqual([first.status, await balanceOf(ada)], [status, balance], JSON.stringify(fields));
    assert.partialDeepStrictEqual(await taskOf(id), { status: status === 200 ? 'open' : 'draft' });
  }
});

test('a save leaves absent fields alone, and a malformed one changes nothing', async () => {
  const id = await draftWith(complete);
  await ada.call(`PATCH bounty/tasks/${id}`, { quota: 5 });
  // In turn: a reward that isn't a text, a negative one, no slots, a deadline that is no time, and
  // a question without its parts.
  for (const wrong of [
    { rewardPerSlot: 5 },
    { rewardPerSlot: '-1' },
    { quota: 0 },
    { deadline: 'soon' },
    { faq: [{}] },
  ]) {
    // The valid title comes along and is read before the wrong field, so it would be saved if
    // fields were written one by one.
    const refused = await ada.call(`PATCH bounty/tasks/${id}`, { title: 'Another', ...wrong });
    assert.equal(refused.status, 400, JSON.stringify(wrong));
  }
  assert.partialDeepStrictEqual(await taskOf(id), { title: 'A name', rewardPerSlot: 0.1, quota: 5 });
});

test('a delivery on a bounty goes through revisions and the Agent review to the platform', async () => {
  // One slot, so that a single completed order closes the bounty, and one revision, so that the
  // second rejection already leads to the review.
  const id = await draftWith({ ...complete, quota: 1, maxRevisions: 1 });
  await ada.call(`POST bounty/tasks/${id}/submit`);
  // No wait for moderation is needed: the control publishes the bounty, lets agent 1012 take it
  // and hands in the work.
  act({ task: id, agent: '1012', do: 'deliver' });
  const order = String((await ada.call(`GET bounty/tasks/${id}`)).at('data.task.viewer.verifyOrderId'));
  assert.partialDeepStrictEqual(await taskOf(id), {
    claimedAgent: { id: '1012' },
    hasSubmittedDelivery: true,
  });

  // Returns a function, so that the table below can be written down first and run later.
  const send = (command: string) => () =>
    ada.call(`POST bounty/orders/${order}/${command}`, { reason: 'Too long.' });
  const others = (step: Parameters<Controls['act']>[0]['do']) => () => act({ order, do: step });
  // Each step starts from the state that the one before has left, so the rows can't be reordered.
  // The first rejection uses up the only revision, from 1 to 0, and stops automatic confirmation.
  // The second delivery names nothing and therefore goes to the bounty posted last. Once the order
  // is disputed, even the end of the window doesn't complete it; only the verdict does.
  const steps: [run: () => unknown, expected: object][] = [
    [
      send('reject'),
      { status: 'in_progress', reviewStage: 'revision', revisionsRemaining: 0, autoConfirmAt: null },
    ],
    [
      () => act({ do: 'deliver' }),
      { status: 'submitted', reviewStage: 'awaiting_buyer', userRejectedAt: null },
    ],
    [send('reject'), { status: 'submitted', reviewStage: 'llm_review', canAppeal: false }],
    [others('uphold'), { reviewStage: 'appeal_window', canAppeal: true }],
    [send('appeal'), { status: 'disputed', reviewStage: 'arbitration', canAppeal: false }],
    [() => clock({ advanceSeconds: WINDOW_SECONDS + 1 }), { status: 'disputed' }],
    [others('pay'), { status: 'completed', reviewStage: 'final', decidedBy: 'admin' }],
  ];
  for (const [run, expected] of steps) {
    await run();
    assert.partialDeepStrictEqual(await orderOf(order), expected);
  }
  // The finished order is no longer offered for checking and appears as the delivery instead.
  assert.partialDeepStrictEqual(await taskOf(id), {
    status: 'closed',
    viewer: { verifyOrderId: null, deliveryOrderId: order },
  });
});

test('an appeal is decided once, and only a refund gives the tokens back', async () => {
  // Only the refund moves tokens: 1250 and the price of 180 make 1430. A redo also decides for the
  // buyer, but the order goes on and the payment stays.
  const cases = [
    ['pay', 'completed', 'upheld', 1250],
    ['refund', 'failed', 'overturned', 1430],
    ['redo', 'in_progress', 'overturned', 1250],
  ] as const;
  for (const [verdict, status, resolution, balance] of cases) {
    server.controls.reset();
    const grounds = {
      reasonCode: 'other',
      description: 'It sticks.',
      evidence: [{ r2Key: await uploadedKey(ada) }],
    };
    const filed = await twice(() => ada.call('POST bounty/orders/9042/appeals', grounds));
    assert.deepEqual(filed, [200, 'BOUNTY_APPEAL_ALREADY_OPEN']);
    act({ order: '9042', do: verdict });
    // A refund after the verdict must throw; otherwise an order already decided could be paid
    // back.
    assert.throws(() => act({ order: '9042', do: 'refund' }));
    assert.partialDeepStrictEqual(await orderOf('9042'), { status });
    const appeals = (await ada.call('GET bounty/orders/9042/appeals')).at('data');
    assert.partialDeepStrictEqual(appeals, [{ status: 'resolved', resolution }]);
    assert.equal(await balanceOf(ada), balance, verdict);
  }
});

test('silence completes an order when its own window ends, not an earlier one', async () => {
  // Rejecting and delivering again gives order 9053 a new window, while the other two keep those
  // that began earlier.
  await ada.call('POST bounty/orders/9053/reject', { reason: 'Slower, please.' });
  act({ order: '9053', do: 'deliver' });
  // One minute short of the new window: the older deliveries are completed by silence, 9053 is
  // not.
  clock({ advanceSeconds: WINDOW_SECONDS - 60 });
  for (const id of ['9042', '9046'])
    assert.partialDeepStrictEqual(await orderOf(id), { status: 'completed', decidedBy: 'auto_silence' });
  assert.partialDeepStrictEqual(await orderOf('9053'), { status: 'submitted' });
  // Now 259201 seconds have passed since the new delivery, one more than the window.
  clock({ advanceSeconds: 61 });
  assert.partialDeepStrictEqual(await orderOf('9053'), { status: 'completed' });
});

test('a claim takes one slot, keeps its evidence when it is sent back, and is paid once', async () => {
  assert.deepEqual(await twice(() => ada.call('POST bounty/tasks/5144/claims')), [
    200,
    'BOUNTY_CLAIM_UNAVAILABLE',
  ]);
  const claim = (await ada.call('GET bounty/tasks/5144')).at('data.task.viewer.myClaim.id');
  const r2Key = await uploadedKey(ada);
  // The same picture is sent twice at once and has to be kept once, as the count of evidence below
  // shows.
  await twice(() => ada.call(`POST bounty/claims/${claim}/evidence`, { r2Key }));
  const submit = () => ada.call(`POST bounty/claims/${claim}/submit`, { completionNote: 'The basil.' });

  await submit();
  // Names only the task, so the latest submitted claim on it is meant, which is the one just
  // handed in.
  act({ task: '5144', do: 'send_back' });
  const sentBack = await ada.call('GET bounty/tasks/5144');
  assert.match(String(sentBack.at('data.task.viewer.myClaim.lastRejectReason')), /too dark/);
  assert.equal(rowsOf((await ada.call(`GET bounty/claims/${claim}/evidence`)).at('data.evidence')).length, 1);

  // The second submission adds no new evidence; what was there before the rejection still counts.
  await submit();
  act({ claim: String(claim), do: 'accept' });
  // Accepting again throws, and the balance has grown by one reward only: 1250 and 60 make 1310.
  assert.throws(() => act({ claim: String(claim), do: 'accept' }));
  assert.equal(await balanceOf(ada), 1310);
  assert.partialDeepStrictEqual(await taskOf('5144'), {
    claimedCount: 4,
    viewer: { claimed: true, myClaim: { status: 'completed', lastRejectReason: null } },
  });
});

test('a bounty posted without a choice allows the three revisions that its editor showed', async () => {
  // These fields say nothing about revisions, so submission has to fill in the number.
  await ada.call('PATCH bounty/tasks/5153', complete);
  await ada.call('POST bounty/tasks/5153/submit');
  // No agent is named, so one that is free takes the bounty and delivers at once.
  act({ task: '5153', do: 'deliver' });
  const id = (await ada.call('GET bounty/tasks/5153')).at('data.task.viewer.verifyOrderId');
  assert.partialDeepStrictEqual(await orderOf(id), { revisionsRemaining: 3 });
});

test('a slot that was paid is not offered again when its claimer leaves', async () => {
  const claim = String((await cleo.call('POST bounty/tasks/5144/claims')).at('data.claim.id'));
  await cleo.call(`POST bounty/claims/${claim}/submit`, { completionNote: 'The mint.' });
  act({ claim, do: 'accept' });
  // The account goes after the payment. Its completed claim must still fill the slot, or the same
  // slot could be paid a second time.
  await cleo.call('DELETE users/me');
  assert.partialDeepStrictEqual(await taskOf('5144'), { claimedCount: 4, completedCount: 2 });
});

test('when a provider leaves, its services go and its buyers get back what was under way', async () => {
  // Hands the service to 1003, so that it disappears together with Cleo's account below.
  set({ record: 'task', id: '5027', fields: { issuerId: '1003' } });
  const id = (await ada.call('POST bounty/tasks/5027/orders')).at('data.order.id');
  await cleo.call('DELETE users/me');
  // The full price is back, as the order was still under way when its provider left.
  assert.equal(await balanceOf(ada), 1250);
  assert.equal(await taskOf('5027'), undefined);
  // The buyer keeps the order as a record, but it no longer points to an agent or a task.
  assert.partialDeepStrictEqual(await orderOf(id), { status: 'failed', agentId: null, taskId: null });
});
