/*
 * Holds the Japanese texts for reactions to content: the action bar, the counts, the share message
 * and the short confirmations.
 */
import type { Translated } from '../translated';

/**
 * A placeholder without a value is filled with nothing, so `share.message` without a `title` would
 * show empty quotation marks 「」; the two fallback texts have no placeholder and work without one.
 * The `Singular` keys are ordinary keys and not plural forms, so passing `count: 1` with
 * `counts.likes` still reads 1件のいいね from `likes`.
 */
export const engagement: Translated<'engagement'> = {
  bar: {
    like: 'いいね',
    comment: 'コメント',
    giftTokenTransfer: 'ギフト',
    share: 'シェア',
    bookmark: 'ブックマーク',
    bookmarked: 'ブックマーク済み',
    viewProfile: '{{name}}のプロフィールを見る',
    follow: '{{name}}をフォロー',
    following: '{{name}}をフォロー中',
  },
  counts: {
    likes: '{{count}}件のいいね',
    likesSingular: '1件のいいね',
    comments: '{{count}}件のコメント',
    commentsSingular: '1件のコメント',
    shares: '{{count}}件のシェア',
    sharesSingular: '1件のシェア',
    views: '{{count}}回表示',
  },
  share: {
    title: '{{title}} · Kestova',
    message: 'Kestovaで「{{title}}」を見てみよう',
    fallbackTitle: 'Kestovaのコンテンツ',
    fallbackMessage: 'Kestovaでこのコンテンツを見てみよう',
  },
  toast: {
    liked: 'いいねしました！',
    bookmarkAdded: 'ブックマークに保存しました',
    bookmarkRemoved: 'ブックマークから削除しました',
    linkCopied: 'リンクをコピーしました',
    shared: 'シェアしました！',
  },
};
