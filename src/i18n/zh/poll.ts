/*
 * Gives the Chinese texts for voting in a poll and reading its result.
 */
import type { Translated } from '../translated';

/**
 * No percent sign follows {{percent}}, so the value must bring its own. People and votes are
 * separate slots.
 */
export const poll: Translated<'poll'> = {
  kicker: '投票',
  open: '进行中',
  result: '结果',
  selected: '你的选择',
  selectedCount: '已选 {{count}} 项',
  selectOne: '请选择一项。',
  selectMultiple: '请选择一项或多项。',
  selectUpTo: '最多选择 {{count}} 项。',
  maxReached: '你最多只能选择 {{count}} 项。',
  openChoiceMedia: '查看选项的图片或视频',
  submit: '投票',
  submitting: '投票中...',
  voteResult: '{{count}} 票 · {{percent}}',
  summary: '{{participants}} 人参与 · 共 {{votes}} 票',
  errors: {
    notStarted: '投票还没有开始。',
    ended: '投票已结束，以下是最新结果。',
    alreadyVoted: '你已经投过票了，以下是你的结果。',
    submitFailed: '投票提交失败。',
  },
};
