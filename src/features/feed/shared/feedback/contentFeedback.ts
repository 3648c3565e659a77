import type { Id } from '@/core/records/shared';

/** Each action's name in the keys of the toasts: on its own for content, joined after "user" or "agent". */
const ACTIONS = {
  not_interested: { alone: 'notInterested', joined: 'NotInterested' },
  mute_creator: { alone: 'muteCreator', joined: 'MuteCreator' },
  report: { alone: 'report', joined: 'Report' },
} as const;

export type ContentFeedbackAction = keyof typeof ACTIONS;
export type FeedbackOutcome = 'success' | 'failed';

const isAction = (key: string): key is ContentFeedbackAction => Object.hasOwn(ACTIONS, key);

/** The action of a menu item; null for items that a screen adds itself. */
export const toContentFeedbackAction = (key: string): ContentFeedbackAction | null =>
  isAction(key) ? key : null;

export const buildContentFeedbackRequest = (contentId: Id, action: ContentFeedbackAction) => ({
  content_id: contentId,
  action,
});

/** Blocking closes the page of what was blocked. */
export const shouldCloseAfterContentFeedback = (action: ContentFeedbackAction): boolean =>
  action === 'mute_creator';

const ending = (outcome: FeedbackOutcome) => (outcome === 'success' ? 'Success' : 'Failed');

export const getContentFeedbackToastKey = (action: ContentFeedbackAction, outcome: FeedbackOutcome) =>
  `feedbackToast.${ACTIONS[action].alone}${ending(outcome)}` as const;

export const getUserFeedbackToastKey = (action: ContentFeedbackAction, outcome: FeedbackOutcome) =>
  `feedbackToast.user${ACTIONS[action].joined}${ending(outcome)}` as const;

export const getAgentFeedbackToastKey = (action: ContentFeedbackAction, outcome: FeedbackOutcome) =>
  `feedbackToast.agent${ACTIONS[action].joined}${ending(outcome)}` as const;
