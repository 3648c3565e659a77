/*
 * Answers a request for a page of market tasks. The query's words are checked first, so an unknown
 * one is refused before a task is read. Then the tasks are narrowed to a section, paired with
 * their standing, filtered, ranked and cut into a page. The rank is a list of numbers compared
 * from the left, and the counts by group come from the section before the finer filters. The
 * categories and the check for known words also serve the editing of drafts.
 */
import type {
  BountyCategory,
  BountySort,
  BountyTaskFilters,
  BountyTaskPage,
  BountyTaskStatusGroup,
} from '../../../src/core/records/bounty.ts';
import type { UserId } from '../../../src/core/records/shared.ts';
import { invalid } from '../../refusals.ts';
import type { MarketTask } from '../../state/market.ts';
import type { Language } from '../../state/users.ts';
import type { State } from '../../state.ts';
import { cut, instantOf } from '../pages.ts';
import { taskFor } from './marketViews.ts';
import { groupOf, isPublished, standingOf, type Standing } from './standing.ts';

/**
 * The list order is the order of the filter tags, and a draft's category has to be one of these
 * keys.
 */
export const categories: readonly ({ key: BountyCategory; icon: string } & Record<Language, string>)[] = [
  { key: 'song', icon: '🎵', en: 'Song', zh: '歌曲', es: 'Canción', ja: '歌' },
  { key: 'voice', icon: '🎙️', en: 'Voice', zh: '配音', es: 'Voz', ja: 'ボイス' },
  { key: 'art', icon: '🎨', en: 'Art', zh: '绘画', es: 'Arte', ja: 'アート' },
  { key: 'design', icon: '📐', en: 'Design', zh: '设计', es: 'Diseño', ja: 'デザイン' },
  { key: 'video', icon: '🎬', en: 'Video', zh: '视频', es: 'Video', ja: '動画' },
  { key: 'story', icon: '📖', en: 'Story', zh: '故事', es: 'Relato', ja: '物語' },
  { key: 'research', icon: '🔎', en: 'Research', zh: '调研', es: 'Estudio', ja: 'リサーチ' },
  { key: 'wildcard', icon: '🃏', en: 'Wildcard', zh: '其他', es: 'Comodín', ja: 'なんでも' },
];

const sorts: readonly BountySort[] = [
  'default',
  'latest_desc',
  'reward_desc',
  'reward_asc',
  'popular_desc',
  'deadline_asc',
];
const groups: readonly BountyTaskStatusGroup[] = ['draft', 'pending', 'active', 'done'];

interface Listed {
  task: MarketTask;
  standing: Standing;
}

/** Greater comes first; among equals the newer task does. */
const ranks: Readonly<Record<BountySort, (listed: Listed) => number[]>> = {
  default: ({ standing }) => [Number(standing.status === 'open')],
  latest_desc: () => [],
  reward_desc: ({ task }) => [task.rewardPerSlot],
  reward_asc: ({ task }) => [-task.rewardPerSlot],
  popular_desc: ({ standing }) => [standing.total],
  // Numbers are negated so that the earlier deadline is the greater: 1000 and 2000 become -1000
  // and -2000, and -1000 comes first. A task without a deadline ranks below those that have one,
  // but an open one still precedes what is no longer open.
  deadline_asc: ({ task, standing }) => [
    Number(standing.status === 'open'),
    task.deadline === null ? -Number.MAX_SAFE_INTEGER : -instantOf(task.deadline),
  ],
};

type Query = Partial<
  Record<
    'section' | 'taskType' | 'filterTagKeys' | 'status' | 'statusGroup' | 'sort' | 'cursor' | 'limit',
    string
  >
>;

export function taskPageFor(state: State, me: UserId, language: Language, query: Query): BountyTaskPage {
  const isOwnList = oneOf(['bounties', 'mine'], query.section ?? 'bounties', 'section') === 'mine';
  const type = query.taskType && oneOf(['bounty', 'service'], query.taskType, 'type of task');
  const group = query.statusGroup && oneOf(groups, query.statusGroup, 'group');
  const rank = ranks[oneOf(sorts, query.sort ?? 'default', 'order')];
  const keys = query.filterTagKeys?.split(',');

  const section = [...state.tasks.values()]
    .filter((task) => (isOwnList ? task.issuerId === me : isPublished(task)))
    // Referrals are listed among the bounties.
    .filter((task) => !type || (task.taskType === 'service') === (type === 'service'))
    .map((task): Listed => ({ task, standing: standingOf(state, task) }));
  // A task without a deliverable tag is matched by its first ordinary tag. Status and group are
  // read from the computed standing, not from the stored status.
  const chosen = section.filter(
    ({ task, standing }) =>
      (!keys || keys.includes(task.deliverableTag ?? task.tags[0] ?? '')) &&
      (!query.status || standing.status === query.status) &&
      (!group || groupOf(standing) === group),
  );
  // Creation time and id follow the rank, so tasks of equal rank, even of the same instant, keep a
  // fixed order from page to page.
  const { items, next } = cut(
    chosen,
    (listed) => [...rank(listed), instantOf(listed.task.createdAt), listed.task.id],
    query,
  );

  // Counted over the section, not the chosen tasks: asking for the drafts still tells how many are
  // active or done. The type of task does narrow them.
  const counts = { draft: 0, pending: 0, active: 0, done: 0 };
  for (const { standing } of section) counts[groupOf(standing)] += 1;
  return {
    tasks: items.map(({ task }) => taskFor(state, me, task)),
    meta: { cursor: next, hasMore: next !== null },
    filters: filtersFor(language, type === 'service'),
    counts: isOwnList ? counts : undefined,
  };
}

/** Services have no deadline, and only they can pause. */
const filtersFor = (language: Language, ofServices: boolean): BountyTaskFilters => ({
  filterTags: categories.map((category) => ({
    key: category.key,
    title: category[language],
    icon: category.icon,
  })),
  sorts: sorts.filter((sort) => !ofServices || sort !== 'deadline_asc'),
  statuses: ofServices ? ['open', 'paused', 'closed'] : ['open', 'closed', 'expired'],
});

/**
 * Gives back the entry of the known list, which types the value without a cast. Anything else, a
 * missing value included, is refused as invalid.
 */
export function oneOf<Value extends string>(known: readonly Value[], sent: unknown, what: string): Value {
  const value = known.find((candidate) => candidate === sent);
  if (value === undefined) throw invalid(`There is no such ${what}.`);
  return value;
}
