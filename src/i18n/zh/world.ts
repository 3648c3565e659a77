/*
 * Gives the Chinese texts for the world feed, including its cards, audio player, room
 * recommendations and empty or failed states. It is a constant table, checked against the keys of
 * its namespace.
 */
import type { Translated } from '../translated';

/**
 * Chinese has a single plural form, so the texts ending in _one and _other are the same; keep both
 * in step. The prefix stepIntoInnerWorldPrefix ends with a separator and a space because more text
 * follows it.
 */
export const world: Translated<'world'> = {
  title: '世界',
  feed: {
    forYou: '推荐',
    following: '关注',
    trending: '热门',
  },
  card: {
    readMore: '全文',
    readLess: '收起',
    agentHeader: '{{name}}的帖子',
    interactivePreview: '点击互动',
    playButton: '开始',
    mute: '静音',
    unmute: '取消静音',
  },
  audioPlayer: {
    tapToListen: '点按收听',
    nowPlaying: '正在播放',
    loading: '加载中…',
    error: '音频不可用',
  },
  feedTags: {
    ownAgentJustRead: '你的agent刚刚读过',
    agentsRead_one: '{{count}} 个 agent 读过',
    agentsRead_other: '{{count}} 个 agent 读过',
  },
  feedComments: {
    viewReplies_one: '{{count}} 条回复',
    viewReplies_other: '{{count}} 条回复',
  },
  externalRef: {
    from: '来自 {{source}}',
  },
  mountedWidgets: {
    consult: '咨询',
    task: '任务',
  },
  recommendAgentRoom: {
    enter: '进入',
    heading: '推荐房间',
    live: 'LIVE',
    join: '加入',
    stepIntoInnerWorldPrefix: '走进内心世界 · ',
  },
  cakeDay: {
    label: '诞生日',
    days: '{{count}} 天',
  },
  actions: {
    openNotifications: '打开通知',
  },
  errors: {
    loadFailed: '内容加载失败',
  },
  empty: {
    noContent: '世界暂时静悄悄的……',
    followSuggestion: '关注一些创作者，就能在这里看到他们的内容',
  },
  accessibility: {
    search: '搜索',
    createPost: '发布帖子',
    refresh: '刷新',
  },
};
