import type { BountyCategory } from '../../../src/core/records/bounty.ts';
import type { Id } from '../../../src/core/records/shared.ts';
import type { MarketTask } from '../../state/market.ts';
import type { State } from '../../state.ts';
import { hoursAgo, plant } from '../rows.ts';
import { newTask } from './records.ts';

/** Tasks came at a steady pace, so the id tells the age. */
const NEXT_ID = 5155;
const HOURS_APART = 9;

/** A task as its table tells it: the terms, what it says, and whatever else is special about it. */
export type TaskSeed = [
  terms: [
    id: Id,
    by: string,
    category: BountyCategory | null,
    reward: number,
    quota: number,
    cover: string | null,
  ],
  title: string | null,
  subtitle: string | null,
  brief: string,
  more?: Partial<MarketTask> & { dueInHours?: number },
];

export function addTask(state: State, seed: TaskSeed, ofItsKind: Partial<MarketTask> = {}): void {
  const [[id, issuerId, deliverableTag, rewardPerSlot, quota, cover], title, subtitle, brief, more = {}] =
    seed;
  const { dueInHours, ...details } = more;
  plant(
    state.tasks,
    newTask({
      ...{ id, issuerId, deliverableTag, rewardPerSlot, quota, title, subtitle, brief },
      imageUrl: cover && `/media/${cover}.jpg`,
      createdAt: hoursAgo(state, (NEXT_ID - Number(id)) * HOURS_APART),
      deadline: dueInHours === undefined ? null : hoursAgo(state, -dueInHours),
      ...ofItsKind,
      ...details,
    }),
  );
}

export function seededTask(state: State, id: Id): MarketTask {
  const task = state.tasks.get(id);
  if (!task) throw new Error(`No seed has the task ${id}.`);
  return task;
}
