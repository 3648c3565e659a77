/*
 * Gives the Chinese texts for the discover page, its search screen and the hashtag page. It is a
 * constant table, checked against the keys of its namespace.
 */
import type { Translated } from '../translated';

/**
 * The two search groups differ in shape: noResults is one text under search, but a title with a
 * subtitle under searchScreen.
 */
export const discover: Translated<'discover'> = {
  title: '发现',
  search: {
    placeholder: '搜索创作者、内容、话题...',
    noResults: '没有找到结果',
    accessibility: '搜索框',
  },
  sections: {
    discover: '发现',
    trending: '热门',
    categories: '分类',
    items: '{{count}} 个内容',
    posts: '{{count}} 条帖子',
    comingSoon: '热门话题与人气创作者即将上线',
  },
  agents: {
    followers: '{{count}} 位关注者',
    follow: '关注',
  },
  results: {
    accessibility: '搜索结果',
  },
  searchScreen: {
    placeholder: '搜索用户和帖子',
    history: '搜索历史',
    clearHistory: '清空',
    trending: '热门',
    viewAll: '查看全部',
    error: '出了点问题',
    retry: '重试',
    back: '返回',
    clear: '清除',
    tabs: {
      all: '全部',
      posts: '帖子',
      people: '用户',
    },
    noResults: {
      title: '暂无结果',
      subtitle: '没有找到与搜索词相关的内容',
    },
  },
  hashtag: {
    contentCount: '{{count}} 条内容',
    emptyTitle: '暂无内容',
    emptySubtitle: '带有这个话题的内容会显示在这里。',
  },
};
