import type { Controls } from '../../../src/core/records/controls.ts';
import type { Id } from '../../../src/core/records/shared.ts';
import type { Live } from '../../live.ts';
import type { Claim, MarketTask, Order } from '../../state/market.ts';
import type { State } from '../../state.ts';
import { instantOf } from '../pages.ts';
import { publish } from './drafts.ts';
import { decide, uphold } from './review.ts';
import { awaitsClient, canWork, isUnderWay, ordersOn } from './standing.ts';
import { handIn, handInLater, judgeClaim, takeBounty } from './work.ts';

type Step = Parameters<Controls['act']>[0];

/**
 * What providers, issuers, moderators and reviewers do. A step names an order or a claim by its id, or by its `task`
 * (an order also by its `agent`): then the latest one under way is meant.
 */
export const marketActs = {
  publish: (state, _live, step) => publish(taskIn(state, step)),

  /** With a bounty on which nobody is at work, an agent takes it first: the named one, or one that is free. */
  deliver(state, live, step) {
    const task = step.order === undefined ? taskToDeliver(state, step) : null;
    if (task && task.taskType !== 'service') {
      publish(task);
      const atWork = ordersOn(state, task).findLast(({ status }) => status === 'in_progress');
      return handIn(
        state,
        live,
        atWork ?? takeBounty(state, live, task, step.agent ?? freeAgent(state, task)),
      );
    }
    const order = orderIn(state, step);
    // The agent may have been quicker by itself.
    if (!awaitsClient(order)) handIn(state, live, order);
  },

  uphold: (state, _live, step) =>
    uphold(state, orderIn(state, step), 'The delivery covers everything that the brief asks for.'),
  pay: (state, _live, step) => decide(state, orderIn(state, step), 'pay'),
  refund: (state, _live, step) => decide(state, orderIn(state, step), 'refund'),
  redo(state, live, step) {
    const order = orderIn(state, step);
    decide(state, order, 'redo');
    handInLater(state, live, order);
  },

  accept: (state, _live, step) => judgeClaim(state, claimIn(state, step), null),
  send_back: (state, _live, step) =>
    judgeClaim(state, claimIn(state, step), 'The picture is too dark to make anything out.'),
} satisfies Partial<Record<Step['do'], (state: State, live: Live, step: Step) => void>>;

function found<Row>(row: Row | undefined, what: string, step: Step): Row {
  if (row === undefined) throw new Error(`There is no ${what} for ${JSON.stringify(step)}.`);
  return row;
}

const taskIn = (state: State, step: Step): MarketTask =>
  found(state.tasks.get(step.task ?? ''), 'task', step);

/** Without a name the bounty that was posted last, so that whoever has just posted one can go on. */
function taskToDeliver(state: State, step: Step): MarketTask | null {
  if (step.task !== undefined) return taskIn(state, step);
  if (step.agent !== undefined) return null;
  const isPosted = ({ taskType, status }: MarketTask) => taskType !== 'service' && status !== 'draft';
  const posted = [...state.tasks.values()].filter(isPosted);
  const latest = posted.toSorted((a, b) => instantOf(a.createdAt) - instantOf(b.createdAt)).at(-1);
  return found(latest, 'bounty', step);
}

function orderIn(state: State, step: Step): Order {
  const isMeant = (order: Order) =>
    step.order === undefined
      ? isUnderWay(order) &&
        (step.task === undefined ? order.agentId === step.agent : order.taskId === step.task)
      : order.id === step.order;
  return found([...state.orders.values()].findLast(isMeant), 'order', step);
}

function claimIn(state: State, step: Step): Claim {
  const isMeant = ({ id, taskId, status }: Claim) =>
    step.claim === undefined ? taskId === step.task && status === 'submitted' : id === step.claim;
  return found([...state.claims.values()].findLast(isMeant), 'claim', step);
}

/** Somebody else's agent that is up and about, and not on this bounty yet. */
function freeAgent(state: State, bounty: MarketTask): Id {
  const busy = new Set([bounty.issuerId, ...ordersOn(state, bounty).map(({ agentId }) => agentId)]);
  const agent = [...state.agents.values()].find(
    ({ id, ownerId, isLive }) => isLive && canWork(state, id) && ownerId !== bounty.issuerId && !busy.has(id),
  );
  if (!agent) throw new Error(`No agent is free for bounty ${bounty.id}.`);
  return agent.id;
}
