import { useState } from 'react';
import { fetchPublicProfile } from '@/core/api/account';
import { getData } from '@/core/api/loadState';
import { ErrorCode } from '@/core/api/request/errors';
import { useLoad } from '@/core/lists/useLoad';
import type { UserId } from '@/core/records/shared';
import { useAuthIdentity } from '@/core/session/identity';
import { useLeaveAfterBlock } from '@/features/feed/shared/feedback/useLeaveAfterBlock';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';

export function useUserProfilePage(userId: UserId, onClose: () => void) {
  const { identity } = useAuthIdentity();
  const isBlank = userId.trim() === '';
  const { result, retry, reload } = useLoad({
    key: userId,
    gate: isBlank ? 'wait' : 'load',
    load: () => fetchPublicProfile(userId),
  });

  // The user may come back from liking one of their posts.
  useOnFocusReturn(() => void reload());

  const [blockedId, setBlockedId] = useState<UserId | null>(null);
  useLeaveAfterBlock(blockedId === userId, onClose);

  const isOwn = userId === identity || getData(result)?.id === identity;
  return {
    result,
    isNotFound: isBlank || (result.kind === 'error' && result.error.errorCode === ErrorCode.NOT_FOUND),
    hasMenu: !isBlank && !isOwn,
    retry: () => void retry(),
    closeAfterBlock: () => setBlockedId(userId),
  };
}
