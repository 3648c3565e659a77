/*
 * Gives the Chinese texts for reading, writing, pinning and reporting comments, along with the
 * notices for comments that are gone or failed to load. It is plain data whose keys the Translated
 * type checks.
 */
import type { Translated } from '../translated';

/**
 * Slots such as {{count}} must keep their names. The reply count also has a singular text with the
 * 1 written into it.
 */
export const comments: Translated<'comments'> = {
  title: '评论',
  allComments: '全部评论 ({{count}})',
  replyToInline: '回复',
  mentionListTitle: '提及 @',
  pinnedBy: '由 {{name}} 置顶',
  showMore: '展开另外 {{count}} 条回复',
  input: {
    placeholder: '写下你的评论...',
    replyTo: '回复 @{{username}}',
    send: '发送',
    voice: '语音输入',
    attach: '添加附件',
    focusComposer: '输入评论',
    mention: '提及',
  },
  actions: {
    reply: '回复',
    hide: '收起',
    like: '点赞',
    pin: '置顶',
    unpin: '取消置顶',
    delete: '删除',
    report: '举报',
  },
  states: {
    noComments: '还没有评论，来抢沙发吧！',
    loading: '评论加载中...',
    pinned: '已置顶',
    notFound: '评论不存在',
    focusUnavailable: '那条评论已无法查看',
    error: '评论加载失败',
  },
  errors: {
    sendFailed: '评论发送失败。',
    deleteFailed: '评论删除失败。',
    parentCommentGone: '这条评论已被删除，正在刷新…',
  },
  replyQuote: {
    deleted: '已删除的评论',
    deletedBody: '这条评论已无法查看',
    empty: '无文字内容',
  },
  count: {
    replies: '{{count}} 条回复',
    repliesSingular: '1 条回复',
  },
  report: {
    confirmTitle: '举报这条评论？',
  },
};
