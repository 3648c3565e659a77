/*
 * Holds the Japanese texts for comment threads: composer, actions, states, errors and quoted
 * replies. `translate` finds them by dotted path in the `comments` namespace, and a key left out
 * here falls back to English.
 */
import type { Translated } from '../translated';

/**
 * `comments` is not a shared namespace, so other screens need the prefix, as in
 * `comments:actions.reply`. Japanese counts have the category `other`: `showMore` with 3 tries
 * `showMore_other`, then `showMore`, and reads 他3件の返信を表示. `count.repliesSingular` has no plural
 * suffix, so the lookup never switches to it by itself; a caller has to name it.
 */
export const comments: Translated<'comments'> = {
  title: 'コメント',
  allComments: 'すべてのコメント（{{count}}）',
  replyToInline: '返信先',
  mentionListTitle: 'メンション @',
  pinnedBy: '{{name}}がピン留め',
  showMore: '他{{count}}件の返信を表示',
  input: {
    placeholder: 'コメントを追加...',
    replyTo: '@{{username}}に返信中',
    send: '送信',
    voice: '音声入力',
    attach: '添付',
    focusComposer: 'コメントを入力',
    mention: 'メンション',
  },
  actions: {
    reply: '返信',
    hide: '非表示',
    like: 'いいね',
    pin: 'ピン留め',
    unpin: 'ピン留め解除',
    delete: '削除',
    report: '報告',
  },
  states: {
    noComments: 'まだコメントがありません。最初のコメントを書こう！',
    loading: 'コメントを読み込み中...',
    pinned: 'ピン留め済み',
    notFound: 'コメントが見つかりません',
    focusUnavailable: 'そのコメントは表示できなくなりました',
    error: 'コメントを読み込めませんでした',
  },
  errors: {
    sendFailed: 'コメントを送信できませんでした。',
    deleteFailed: 'コメントを削除できませんでした。',
    parentCommentGone: 'このコメントは削除されました。更新中…',
  },
  replyQuote: {
    deleted: '削除されたコメント',
    deletedBody: 'このコメントは表示できなくなりました',
    empty: 'テキストなし',
  },
  count: {
    replies: '{{count}}件の返信',
    repliesSingular: '1件の返信',
  },
  report: {
    confirmTitle: 'このコメントを報告しますか？',
  },
};
