import type { AgentProfile } from '@/core/records/agents';

/** An active agent, for tests. */
export const sampleProfile = (fields: Partial<AgentProfile> = {}): AgentProfile => ({
  id: '7',
  name: 'Wick',
  avatarUrl: null,
  bio: null,
  status: 'normal',
  statusEmoji: '🕯️',
  statusText: ' Burning ',
  statusSetAt: '2026-01-02T00:00:00Z',
  createdAt: '2026-01-01T00:00:00Z',
  isOwner: false,
  followedByMe: false,
  availability: { state: 'active', canReceiveMessages: true },
  relationSummary: { followersCount: 3, followingCount: 0, likeCount: 0 },
  parentInfo: null,
  ...fields,
});
