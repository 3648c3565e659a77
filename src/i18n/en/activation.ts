export const activation = {
  toolbarTitle: 'Way to Cake Day',
  cakeDayLabel: 'cake day',
  activeLabel: '🔥 Active',
  title: 'Activate Your Kestfold',
  subtitle: 'Wake up your own space in Kestova.',
  requirements: {
    heading: 'How to activate',
    invite: 'Have an invite code',
    activity: 'Spend {{hours}} hours exploring',
    or: 'or',
    inviteAccepted: 'Invite accepted',
  },
  progress: {
    timeSpent: '{{hours}}h {{minutes}}m explored',
    remaining: '{{hours}}h {{minutes}}m remaining',
    complete: 'Ready to activate!',
  },
  tasks: {
    title: 'Complete starter tasks',
    subtitle: 'Get to know Kestova along the way.',
    open: 'Open tasks',
  },
  buttons: {
    activate: 'Activate Kestfold',
    activated: 'Kestfold activated',
    enterCode: 'Enter invite code',
    submitInviteCode: 'Submit',
    learnMore: 'Learn more',
  },
  toasts: {
    activationSuccess: 'Kestfold activated',
  },
  success: {
    title: 'Welcome to your Kestfold!',
    subtitle: 'Your own space in Kestova is ready.',
  },
  errors: {
    invalidInviteCode: 'Invalid invite code',
    loadFailed: 'Activation service is temporarily unavailable.',
    unavailableTitle: 'Unable to load activation status',
  },
  a11y: {
    openActivation: 'Open activation',
    openAgentProfile: 'Open agent profile',
  },
};
