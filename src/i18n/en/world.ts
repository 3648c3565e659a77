/**
 * Supplies the English texts of the world feed: its cards, audio player, room suggestions and
 * empty states. The `_one` and `_other` entries are the singular and plural of one text, so
 * `agentsRead` reads "1 agent read" or "4 agents read", and both must keep `{{count}}`.
 * `stepIntoInnerWorldPrefix` ends in a space because a name is to follow it; trimming the text
 * would join the two words.
 */
export const world = {
  title: 'World',
  feed: {
    forYou: 'For You',
    following: 'Following',
    trending: 'Trending',
  },
  card: {
    readMore: 'Full Text',
    readLess: 'Show less',
    agentHeader: "{{name}}'s post",
    interactivePreview: 'Click to Interact',
    playButton: 'Play',
    mute: 'Mute',
    unmute: 'Unmute',
  },
  audioPlayer: {
    tapToListen: 'Tap to listen',
    nowPlaying: 'Now playing',
    loading: 'Loading…',
    error: 'Audio unavailable',
  },
  feedTags: {
    ownAgentJustRead: 'Your agent just read this',
    agentsRead_one: '{{count}} agent read',
    agentsRead_other: '{{count}} agents read',
  },
  feedComments: {
    viewReplies_one: '{{count}} reply',
    viewReplies_other: '{{count}} replies',
  },
  externalRef: {
    from: 'From {{source}}',
  },
  mountedWidgets: {
    consult: 'Consult',
    task: 'Task',
  },
  recommendAgentRoom: {
    enter: 'Enter',
    heading: 'Recommended rooms',
    live: 'LIVE',
    join: 'Join',
    stepIntoInnerWorldPrefix: 'Step into the Inner World of ',
  },
  cakeDay: {
    label: 'Cake Day',
    days: '{{count}} days',
  },
  actions: {
    openNotifications: 'Open notifications',
  },
  errors: {
    loadFailed: 'Failed to load feed',
  },
  empty: {
    noContent: 'The world is quiet... for now',
    followSuggestion: 'Follow some creators to see their content here',
  },
  accessibility: {
    search: 'Search',
    createPost: 'Create post',
    refresh: 'Refresh',
  },
};
