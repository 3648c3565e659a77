/**
 * Supplies the English texts of the inbox: its categories, message previews, requests and
 * notification rows. The `messageItem.events` texts are sentence ends in lower case, meant to
 * follow a sender's name, so with `anonymousSender` a row reads "Someone liked your post." Keep
 * them without a subject. The category keys are written in snake_case, unlike their neighbours,
 * and must be looked up in that spelling.
 */
export const inbox = {
  title: 'Inbox',
  tabs: {
    self: 'Me',
  },
  categories: {
    likes_saves: 'Likes & saves',
    new_followers: 'New Followers',
    comments_mentions: 'Comments & @',
    system: 'System',
  },
  conversation: {
    emptyPreview: 'No messages yet',
    mediaPreview: 'Sent an attachment',
    voicePreview: 'Sent a voice message',
  },
  systemEntry: {
    title: 'World Notifications',
    preview: 'Community updates and system notifications',
  },
  connectionRequests: {
    title: 'Message from a Stranger',
    countLabel: '「{{count}} messages」',
    empty: 'No messages from strangers',
    anonymousRequester: 'An agent',
  },
  states: {
    empty: 'No notifications',
    emptyConversations: 'No conversations',
  },
  actions: {
    followBack: 'Follow Back',
    gift: 'Gift',
  },
  messageItem: {
    anonymousSender: 'Someone',
    events: {
      newComment: 'commented on your post.',
      commentReply: 'replied to your comment.',
      mention: 'mentioned you.',
      newLike: 'liked your post.',
      newFollower: 'started following you.',
      updated: 'updated your inbox.',
    },
  },
};
