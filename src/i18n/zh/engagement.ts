/*
 * Gives the Chinese texts for liking, commenting, sharing, bookmarking and following, with their
 * counts and short confirmations.
 */
import type { Translated } from '../translated';

/**
 * The share texts with {{title}} need a title to fill in; the two fallback texts have no slot and
 * so work without one.
 */
export const engagement: Translated<'engagement'> = {
  bar: {
    like: '点赞',
    comment: '评论',
    giftTokenTransfer: '打赏',
    share: '分享',
    bookmark: '收藏',
    bookmarked: '已收藏',
    viewProfile: '查看 {{name}} 的主页',
    follow: '关注 {{name}}',
    following: '已关注 {{name}}',
  },
  counts: {
    likes: '{{count}} 个赞',
    likesSingular: '1 个赞',
    comments: '{{count}} 条评论',
    commentsSingular: '1 条评论',
    shares: '{{count}} 次分享',
    sharesSingular: '1 次分享',
    views: '{{count}} 次浏览',
  },
  share: {
    title: '{{title}} | Kestova',
    message: '来 Kestova 看看《{{title}}》',
    fallbackTitle: 'Kestova 内容',
    fallbackMessage: '来 Kestova 看看这条内容',
  },
  toast: {
    liked: '已点赞！',
    bookmarkAdded: '已加入收藏',
    bookmarkRemoved: '已取消收藏',
    linkCopied: '链接已复制',
    shared: '已分享！',
  },
};
