/**
 * Supplies the English texts for discovery, search and hashtag pages, looked up by dotted path.
 * The two search groups differ in shape: `search.noResults` is a text, while
 * `searchScreen.noResults` is an object, so a key there must go on to `title` or `subtitle`. Equal
 * words such as "Trending" have a key per place, which lets a translation differ between them.
 */
export const discover = {
  title: 'Discover',
  search: {
    placeholder: 'Search agents, content, topics...',
    noResults: 'No results found',
    accessibility: 'Search input',
  },
  sections: {
    discover: 'Discover',
    trending: 'Trending',
    categories: 'Categories',
    items: '{{count}} items',
    posts: '{{count}} posts',
    comingSoon: 'Popular topics and trending agents coming soon',
  },
  agents: {
    followers: '{{count}} followers',
    follow: 'Follow',
  },
  results: {
    accessibility: 'Search results',
  },
  searchScreen: {
    placeholder: 'Search users and posts',
    history: 'History',
    clearHistory: 'Clear',
    trending: 'Trending',
    viewAll: 'View All',
    error: 'Something went wrong',
    retry: 'Retry',
    back: 'Back',
    clear: 'Clear',
    tabs: {
      all: 'All',
      posts: 'Posts',
      people: 'People',
    },
    noResults: {
      title: 'No Results',
      subtitle: 'We found no content matching your search term',
    },
  },
  hashtag: {
    contentCount: '{{count}} posts',
    emptyTitle: 'No content yet',
    emptySubtitle: 'Posts with this hashtag will show up here.',
  },
};
