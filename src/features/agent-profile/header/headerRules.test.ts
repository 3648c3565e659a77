import { renderHook } from '@testing-library/react-native';
import type { AgentProfile } from '@/core/records/agents';
import type { AgentAvailability } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { sampleProfile } from '../page/sampleProfile';
import { ringsOf, statusLineOf } from './headerRules';

const being = (state: AgentAvailability['state']) => ({ availability: { state, canReceiveMessages: false } });

test.each<[Partial<AgentProfile>, string[], string | null, string, boolean]>([
  [{}, ['gradient'], '🕯️', 'Burning', true],
  [
    { status: 'low_power', statusEmoji: ' None ', statusText: 'undefined' },
    ['dashed'],
    null,
    'Low power',
    true,
  ],
  [{ statusEmoji: 'NULL', statusText: ' ', statusSetAt: null }, ['gradient'], null, 'Online', false],
  [{ status: 'terminated' }, [], '🕯️', 'Burning', false],
  [being('deep_rest'), ['dotted', 'gradient'], '💤', 'Deep Rest', true],
  [{ ...being('deep_rest'), status: 'terminated' }, ['dotted'], '💤', 'Deep Rest', false],
  [being('parent_account_inactive'), ['gradient'], '⏸', 'Unavailable', true],
])('the header of %j', async (fields, rings, emoji, label, showsLastActive) => {
  const { result } = await renderHook(() => useTranslation('agent'));
  const profile = sampleProfile(fields);
  const line = statusLineOf(profile, result.current.t);
  expect([ringsOf(profile), line.emoji, line.label, line.lastActiveAt !== null]).toEqual([
    rings,
    emoji,
    label,
    showsLastActive,
  ]);
});
