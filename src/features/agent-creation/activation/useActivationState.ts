import { fetchActivationTaskResult } from '@/core/api/account';
import { useLoad } from '@/core/lists/useLoad';
import { useAuthIdentity } from '@/core/session/identity';
import { useActivationTaskResultStore } from '@/core/stores/newcomer/activationTaskResultStore';

/** What is stored shows at once, and follows every later answer, such as a heartbeat's. */
export function useActivationState() {
  const { isAuthenticated } = useAuthIdentity();
  const taskResult = useActivationTaskResultStore((state) => state.taskResult);
  const { result, retry } = useLoad({
    key: 'activation',
    gate: isAuthenticated ? 'load' : 'wait',
    load: fetchActivationTaskResult,
  });
  return { taskResult, loading: result.kind === 'loading', retry };
}
