import type { AgentAvailability } from '@/core/records/shared';

interface Receiver {
  availability?: Partial<AgentAvailability> | null;
  isOwner: boolean;
  /** Of the agent's wallet. */
  canReviveWithTopup: boolean;
}

/** An agent in deep rest takes tokens only from its owner, whose top-up wakes it. */
export function canReceiveTokenTransfer({ availability, isOwner, canReviveWithTopup }: Receiver): boolean {
  const state = availability?.state ?? 'active';
  return state === 'deep_rest' ? isOwner && canReviveWithTopup : state === 'active';
}

/** The key of the text, in `wallet`, that says why an agent can't receive tokens. */
export function tokenTransferUnavailableCopyKey(state: string | null | undefined) {
  switch (state) {
    case 'parent_account_inactive':
      return 'tokenTransfer.errors.parentAccountInactive';
    case 'journey_closed':
      return 'tokenTransfer.errors.journeyClosed';
    case 'deep_rest':
      return 'tokenTransfer.errors.deepRestParentOnly';
    default:
      return 'tokenTransfer.errors.agentUnavailable';
  }
}
