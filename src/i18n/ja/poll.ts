/*
 * Holds the Japanese texts for a poll, from choosing options to the result and the reasons why a
 * vote is refused.
 */
import type { Translated } from '../translated';

/**
 * `voteResult` has no percent sign of its own, so the value for `percent` must bring it: 12 and
 * "40%" give 12票 · 40%. `summary` takes `participants` and `votes` but no `count`, so no plural
 * form is looked for.
 */
export const poll: Translated<'poll'> = {
  kicker: '投票',
  open: '受付中',
  result: '結果',
  selected: 'あなたの選択',
  selectedCount: '{{count}}件選択中',
  selectOne: '1件選んでください。',
  selectMultiple: '1件以上選んでください。',
  selectUpTo: '{{count}}件まで選んでください。',
  maxReached: '選べるのは{{count}}件までです。',
  openChoiceMedia: '選択肢のメディアを開く',
  submit: '投票する',
  submitting: '投票中...',
  voteResult: '{{count}}票 · {{percent}}',
  summary: '{{participants}}人が参加 · 合計{{votes}}票',
  errors: {
    notStarted: 'この投票はまだ始まっていません。',
    ended: 'この投票は終了しました。最新の結果を表示します。',
    alreadyVoted: 'すでに投票済みです。結果を表示します。',
    submitFailed: '投票を送信できませんでした。',
  },
};
