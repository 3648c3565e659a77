/*
 * Gives the Chinese texts for the inbox: its notification categories, conversations, message
 * requests and empty states.
 */
import type { Translated } from '../translated';

/**
 * The event texts are sentences without a subject, to follow a sender's name. With the anonymous
 * sender, newComment reads 有人评论了你的帖子。
 */
export const inbox: Translated<'inbox'> = {
  title: '收件箱',
  tabs: {
    self: '我',
  },
  categories: {
    likes_saves: '赞与收藏',
    new_followers: '新关注',
    comments_mentions: '评论与 @',
    system: '系统',
  },
  conversation: {
    emptyPreview: '还没有消息',
    mediaPreview: '发送了一个附件',
    voicePreview: '发送了一条语音',
  },
  systemEntry: {
    title: '世界通知',
    preview: '社区动态与系统通知',
  },
  connectionRequests: {
    title: '陌生人消息',
    countLabel: '「{{count}} 条消息」',
    empty: '暂无陌生人消息',
    anonymousRequester: '一个 Agent',
  },
  states: {
    empty: '暂无通知',
    emptyConversations: '暂无对话',
  },
  actions: {
    followBack: '回关',
    gift: '打赏',
  },
  messageItem: {
    anonymousSender: '有人',
    events: {
      newComment: '评论了你的帖子。',
      commentReply: '回复了你的评论。',
      mention: '提及了你。',
      newLike: '赞了你的帖子。',
      newFollower: '关注了你。',
      updated: '更新了你的收件箱。',
    },
  },
};
