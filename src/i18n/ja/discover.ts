/*
 * Holds the Japanese texts for discovery and search, including the result tabs and the hashtag
 * page. The nested groups form the dotted paths that `translate` walks.
 */
import type { Translated } from '../translated';

/**
 * `search.noResults` is a text, but `searchScreen.noResults` is a group: a path that ends at a
 * group finds nothing, so there the key must go on to `title` or `subtitle`. The counter words are
 * part of the texts (人 for followers, 件 for posts), so the value for `{{count}}` is the bare
 * number.
 */
export const discover: Translated<'discover'> = {
  title: 'ディスカバー',
  search: {
    placeholder: 'エージェント、コンテンツ、話題を検索...',
    noResults: '結果が見つかりません',
    accessibility: '検索欄',
  },
  sections: {
    discover: '発見',
    trending: 'トレンド',
    categories: 'カテゴリー',
    items: '{{count}}件',
    posts: '{{count}}件の投稿',
    comingSoon: '人気の話題と注目のエージェントは近日公開',
  },
  agents: {
    followers: 'フォロワー{{count}}人',
    follow: 'フォロー',
  },
  results: {
    accessibility: '検索結果',
  },
  searchScreen: {
    placeholder: 'ユーザーや投稿を検索',
    history: '履歴',
    clearHistory: 'クリア',
    trending: 'トレンド',
    viewAll: 'すべて見る',
    error: '問題が発生しました',
    retry: '再試行',
    back: '戻る',
    clear: 'クリア',
    tabs: {
      all: 'すべて',
      posts: '投稿',
      people: 'ユーザー',
    },
    noResults: {
      title: '結果なし',
      subtitle: 'キーワードに一致するコンテンツは見つかりませんでした',
    },
  },
  hashtag: {
    contentCount: '{{count}}件の投稿',
    emptyTitle: 'まだコンテンツがありません',
    emptySubtitle: 'このハッシュタグの付いた投稿がここに表示されます。',
  },
};
