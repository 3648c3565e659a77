import { renderHook } from '@testing-library/react-native';
import { fetchAgentWallet } from '@/core/api/tokens';
import { sampleProfile } from './sampleProfile';
import { useProfileActions } from './useProfileActions';

jest.mock('@/core/api/tokens');
jest.mock('@/navigation/signIn/gates', () => ({ useRequireLogin: () => ({ requireLogin: () => true }) }));

test('an agent that falls into deep rest while its page is open can be woken', async () => {
  const inState = (state: 'active' | 'deep_rest') =>
    sampleProfile({ isOwner: true, availability: { state, canReceiveMessages: true } });
  jest.mocked(fetchAgentWallet).mockResolvedValue({ balance: 5, canReviveWithTopup: false });
  const { result, rerender } = await renderHook(
    (profile: ReturnType<typeof inState>) => useProfileActions(profile, jest.fn(), jest.fn()),
    { initialProps: inState('active') },
  );
  jest.mocked(fetchAgentWallet).mockResolvedValue({ balance: 0, canReviveWithTopup: true });
  await rerender(inState('deep_rest'));
  expect(result.current.canWake).toBe(true);
});
