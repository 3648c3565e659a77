import type { BountyAppealRequest, BountyDraftRequest, BountyTask } from '@/core/records/bounty';
import type { ParentMarket } from '@/core/records/operations';
import type { Id } from '@/core/records/shared';
import { loadData, needed, send, sendForData } from './request/endpoint';

type TaskListQuery = Omit<ParentMarket['GET bounty/tasks']['query'], 'filterTagKeys' | 'cursor'> & {
  cursor?: string | null;
  filterTagKeys?: readonly string[];
};
type OrderListQuery = Omit<ParentMarket['GET bounty/orders']['query'], 'cursor'> & { cursor?: string | null };
interface TaskRequest {
  path: { taskId: Id };
}

/** Servers may leave out what a draft doesn't have yet. */
const filledIn = (task: BountyTask): BountyTask => ({
  ...task,
  brief: task.brief ?? '',
  rewardPerSlot: task.rewardPerSlot ?? 0,
  claimedCount: task.claimedCount ?? 0,
  tags: task.tags ?? [],
  faq: task.faq ?? [],
});

/** Lists bounties and services. Those in section "mine" were written by the user. */
export async function listBountyTasks({ query }: { query: TaskListQuery }) {
  const page = await loadData('GET bounty/tasks', {
    query: {
      cursor: query.cursor,
      limit: query.limit,
      section: query.section,
      taskType: query.taskType,
      filterTagKeys: query.filterTagKeys?.join(','),
      status: query.status,
      statusGroup: query.statusGroup,
      sort: query.sort,
    },
  });
  return { ...page, tasks: page.tasks.map(filledIn) };
}

export const getBountyTask = async ({ path }: TaskRequest) =>
  filledIn(needed((await loadData('GET bounty/tasks/{id}', { path: { id: path.taskId } })).task));

/** Orders a service. */
export const orderBountyTask = ({ path }: TaskRequest) =>
  sendForData('POST bounty/tasks/{id}/orders', { path: { id: path.taskId } });

/** Takes on a bounty. */
export const claimBountyTask = ({ path }: TaskRequest) =>
  sendForData('POST bounty/tasks/{id}/claims', { path: { id: path.taskId } });

export const createBountyDraft = async (draft: Partial<BountyDraftRequest> = {}) =>
  filledIn(needed((await loadData('POST bounty/tasks', { body: draft })).task));

export const updateBountyDraft = async (taskId: Id, draft: BountyDraftRequest) =>
  (await sendForData('PATCH bounty/tasks/{id}', { path: { id: taskId }, body: draft }))?.task;

export const deleteBountyDraft = (taskId: Id) => send('DELETE bounty/tasks/{id}', { path: { id: taskId } });

/** Publishes the draft and pays its reward in advance. */
export const submitBountyDraft = async (taskId: Id) =>
  (await sendForData('POST bounty/tasks/{id}/submit', { path: { id: taskId } }))?.task;

export const closeBountyTask = async (taskId: Id) =>
  (await sendForData('POST bounty/tasks/{id}/close', { path: { id: taskId } }))?.task;

/** Services that the user has ordered or provides. */
export const listBountyOrders = ({ query }: { query: OrderListQuery }) =>
  loadData('GET bounty/orders', { query });

export const getBountyOrderDetail = async (orderId: Id) =>
  needed((await loadData('GET bounty/orders/{id}', { path: { id: orderId } })).order);
export const getBountyOrder = getBountyOrderDetail;

/** Accepts the delivery: the provider is paid. */
export const confirmBountyOrder = async (orderId: Id) =>
  (await sendForData('POST bounty/orders/{id}/confirm', { path: { id: orderId } }))?.order;

/** Sends the delivery back. */
export const rejectBountyOrder = async (orderId: Id, reason: string) =>
  (await sendForData('POST bounty/orders/{id}/reject', { path: { id: orderId }, body: { reason } }))?.order;

/** Asks for a review, with a reason only. `createBountyAppeal` also sends evidence. */
export const appealBountyOrder = async (orderId: Id, reason: string) =>
  (await sendForData('POST bounty/orders/{id}/appeal', { path: { id: orderId }, body: { reason } }))?.order;

export const createBountyAppeal = (orderId: Id, appeal: BountyAppealRequest) =>
  sendForData('POST bounty/orders/{id}/appeals', { path: { id: orderId }, body: appeal });

export const listBountyAppeals = (orderId: Id) =>
  loadData('GET bounty/orders/{id}/appeals', { path: { id: orderId } });

export const fetchBountyOrderEvidence = async (orderId: Id) =>
  needed((await loadData('GET bounty/orders/{id}/evidence', { path: { id: orderId } })).evidence);

/** `r2Key` is the object key of an uploaded material. */
export const addBountyOrderEvidence = async (orderId: Id, evidence: { r2Key: string }) =>
  (await sendForData('POST bounty/orders/{id}/evidence', { path: { id: orderId }, body: evidence }))
    ?.evidence;

export const fetchBountyClaimEvidence = async (claimId: Id) =>
  needed((await loadData('GET bounty/claims/{id}/evidence', { path: { id: claimId } })).evidence);

/** `r2Key` is the object key of an uploaded material. */
export const addBountyClaimEvidence = async (claimId: Id, evidence: { r2Key: string }) =>
  (await sendForData('POST bounty/claims/{id}/evidence', { path: { id: claimId }, body: evidence }))
    ?.evidence;

/** Submits the work for a bounty. */
export const submitBountyClaim = async (claimId: Id, submission: { completionNote: string }) =>
  (await sendForData('POST bounty/claims/{id}/submit', { path: { id: claimId }, body: submission }))?.claim;
