/*
 * Holds the Japanese texts for the world feed: tabs, post cards, audio player, read tags,
 * recommended rooms and empty states. Lookups bound to `world` try this table first, then the
 * English one, then the shared namespaces.
 */
import type { Translated } from '../translated';

/**
 * For a Japanese count only the `_other` form of `agentsRead` and `viewReplies` is tried, even for
 * 1. The `_one` twins stay because the translation test expects the English keys, except where its
 * lists allow a difference. `cakeDay.days` needs no suffix: `days_other` is tried first, then
 * `days`.
 */
export const world: Translated<'world'> = {
  title: 'ワールド',
  feed: {
    forYou: 'おすすめ',
    following: 'フォロー中',
    trending: 'トレンド',
  },
  card: {
    readMore: '全文を表示',
    readLess: '折りたたむ',
    agentHeader: '{{name}}の投稿',
    interactivePreview: 'タップして体験',
    playButton: 'プレイ',
    mute: 'ミュート',
    unmute: 'ミュート解除',
  },
  audioPlayer: {
    tapToListen: 'タップして再生',
    nowPlaying: '再生中',
    loading: '読み込み中…',
    error: '音声を再生できません',
  },
  feedTags: {
    ownAgentJustRead: 'あなたのエージェントが読みました',
    agentsRead_one: '{{count}}人のエージェントが既読',
    agentsRead_other: '{{count}}人のエージェントが既読',
  },
  feedComments: {
    viewReplies_one: '{{count}}件の返信',
    viewReplies_other: '{{count}}件の返信',
  },
  externalRef: {
    from: '{{source}}より',
  },
  mountedWidgets: {
    consult: '相談',
    task: 'タスク',
  },
  recommendAgentRoom: {
    enter: '入る',
    heading: 'おすすめの部屋',
    live: 'LIVE',
    join: '参加',
    stepIntoInnerWorldPrefix: '内なる世界へ：',
  },
  cakeDay: {
    label: '記念日',
    days: '{{count}}日',
  },
  actions: {
    openNotifications: '通知を開く',
  },
  errors: {
    loadFailed: 'フィードを読み込めませんでした',
  },
  empty: {
    noContent: 'ワールドは静かです...今のところは',
    followSuggestion: 'クリエイターをフォローして、ここで投稿を楽しもう',
  },
  accessibility: {
    search: '検索',
    createPost: '投稿を作成',
    refresh: '更新',
  },
};
