import { trackContentInteraction } from './contentAnalytics';

const mockCapture = jest.fn();
jest.mock('@/platform/analyticsClient', () => ({ getAnalyticsClient: () => ({ capture: mockCapture }) }));

it('sends what the context knows, the first place of a feed included, and nothing else', () => {
  const context = { contentId: '7', surface: 'hashtag', agentId: '', position: 0, title: 'Private' };
  trackContentInteraction(context, 'like');
  expect(mockCapture.mock.calls).toStrictEqual([
    ['content_interaction', { contentId: '7', surface: 'hashtag', position: 0, action: 'like' }],
  ]);
});
