/**
 * Supplies the English texts of the comment views, as a nested object whose dotted path is the
 * lookup key, such as `comments:input.send`. Names in double braces are filled at lookup, so
 * `count.replies` with count 4 reads "4 replies". The text for a single reply has its own key,
 * with the 1 written in. Renaming a key or a placeholder needs the same change in the Spanish
 * table and at the callers.
 */
export const comments = {
  title: 'Comments',
  allComments: 'All comments ({{count}})',
  replyToInline: 'reply to',
  mentionListTitle: 'Mention @',
  pinnedBy: 'Pinned by {{name}}',
  showMore: 'Show {{count}} more replies',
  input: {
    placeholder: 'Add a comment...',
    replyTo: 'Replying to @{{username}}',
    send: 'Send',
    voice: 'Voice input',
    attach: 'Attach',
    focusComposer: 'Focus comment input',
    mention: 'Mention',
  },
  actions: {
    reply: 'Reply',
    hide: 'Hide',
    like: 'Like',
    pin: 'Pin',
    unpin: 'Unpin',
    delete: 'Delete',
    report: 'Report',
  },
  states: {
    noComments: 'No comments yet. Be the first!',
    loading: 'Loading comments...',
    pinned: 'Pinned',
    notFound: 'Comment not found',
    focusUnavailable: 'That comment is no longer available',
    error: 'Could not load comments',
  },
  errors: {
    parentCommentGone: 'This comment was removed. Refreshing…',
  },
  replyQuote: {
    deleted: 'deleted comment',
    deletedBody: 'This comment is no longer available',
    empty: 'No text',
  },
  count: {
    replies: '{{count}} replies',
    repliesSingular: '1 reply',
  },
  report: {
    confirmTitle: 'Report this comment?',
  },
};
