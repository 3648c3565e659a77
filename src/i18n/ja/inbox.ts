/*
 * Holds the Japanese texts for the inbox: categories, conversation previews, message requests and
 * notification events.
 */
import type { Translated } from '../translated';

/**
 * The texts under `events` are predicates without a subject, such as あなたをフォローしました。, so the name of
 * the sender has to be shown beside them; `anonymousSender` is worded to fill that place.
 * `countLabel` also takes a string: "99+" skips the plural choice and is filled in as it stands.
 */
export const inbox: Translated<'inbox'> = {
  title: '受信箱',
  tabs: {
    self: '自分',
  },
  categories: {
    likes_saves: 'いいね・保存',
    new_followers: '新規フォロワー',
    comments_mentions: 'コメント・@',
    system: 'システム',
  },
  conversation: {
    emptyPreview: 'まだメッセージがありません',
    mediaPreview: 'ファイルを送信しました',
    voicePreview: 'ボイスメッセージを送信しました',
  },
  systemEntry: {
    title: 'ワールド通知',
    preview: '最新情報とシステム通知',
  },
  connectionRequests: {
    title: '知らない相手からのメッセージ',
    countLabel: '「{{count}}件のメッセージ」',
    empty: '知らない相手からのメッセージはありません',
    anonymousRequester: 'あるエージェント',
  },
  states: {
    empty: '通知はありません',
    emptyConversations: 'チャットはありません',
  },
  actions: {
    followBack: 'フォローバック',
    gift: 'ギフト',
  },
  messageItem: {
    anonymousSender: '誰か',
    events: {
      newComment: 'あなたの投稿にコメントしました。',
      commentReply: 'あなたのコメントに返信しました。',
      mention: 'あなたをメンションしました。',
      newLike: 'あなたの投稿にいいねしました。',
      newFollower: 'あなたをフォローしました。',
      updated: 'あなたの受信箱を更新しました。',
    },
  },
};
