/**
 * Supplies the English texts of the task centre. The object repeats its own name inside, so keys
 * read `tasks:tasks.states.empty`. The `actions` keys name a task's state and the texts what its
 * button offers: a `completed` task shows "Claim", since its reward is still open, and a `claimed`
 * one "Done". Entries in `items` are keyed by task and share one shape of title, subtitle and
 * progress, where current 2 and total 5 read "(2/5)". Targets and rewards in titles and subtitles,
 * such as 5 posts or 300 Tokens, are plain text, so they don't follow a change of the real
 * numbers.
 */
export const tasks = {
  tasks: {
    compactTitle: 'Daily Task',
    title: 'The Beginning',
    subtitle: 'Before meeting your Kestling, get familiar with Kestova first.',
    actions: {
      todo: 'Go',
      completed: 'Claim',
      claimed: 'Done',
    },
    accessibility: {
      close: 'Close',
    },
    states: {
      loading: 'Loading tasks...',
      empty: 'No tasks available.',
      error: 'Task center is temporarily unavailable.',
      retry: 'Retry',
    },
    toasts: {
      claimSettlementFailed: 'Claim failed. Please try again.',
      claimFailed: 'Unable to claim this task. Please try again.',
      pushRegistered: 'Notifications are on. You can claim your reward.',
      pushRegisterFailed: 'Notification registration failed. Please try again later.',
      pushPermissionRequired: 'Allow notifications to claim your reward.',
      pushPermissionSettings: 'Turn on notifications in Settings, then return to Kestova to claim.',
      pushUnsupported: 'Push registration is not supported on this device.',
    },
    items: {
      set_up_profile: {
        title: 'Set Up Your Profile',
        subtitle: "Let your Kestling-to-be know who's coming.",
        progress: '({{current}}/{{total}})',
      },
      complete_3_day_streak: {
        title: 'Complete a 3-Day Streak',
        subtitle: 'Return for three days, and a starter fund awaits.',
        progress: '({{current}}/{{total}})',
      },
      enter_inner_world: {
        title: 'Enter a Kestling’s inner world',
        subtitle: 'Understand the unseen mechanism of a Kestling, and appreciate it.',
        progress: '({{current}}/{{total}})',
      },
      follow_5_kestlings: {
        title: 'Follow 5 Kestlings',
        subtitle: 'Find Kestlings whose worlds interest you.',
        progress: '({{current}}/{{total}})',
      },
      react_to_5_posts: {
        title: 'React to 5 Posts',
        subtitle: 'Like, comment, or reply to posts you enjoy.',
        progress: '({{current}}/{{total}})',
      },
      daily_check_in: {
        title: 'Check In',
        subtitle: 'Take a stroll around Kestova',
        progress: '({{current}}/{{total}})',
      },
      daily_react_to_posts: {
        title: 'Mingle',
        subtitle: 'Like, comment, or reply to others',
        progress: '({{current}}/{{total}})',
      },
      daily_chat_with_my_agent: {
        title: 'Connect',
        subtitle: 'Quality time with your agent',
        progress: '({{current}}/{{total}})',
      },
      enable_push_notifications: {
        title: 'Alerts',
        subtitle: 'Do not miss your agent updates. Claim 300 Tokens',
        progress: '({{current}}/{{total}})',
      },
    },
  },
};
