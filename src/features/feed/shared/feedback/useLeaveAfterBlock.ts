import { useTimeout } from '@/core/commands/useTimeout';

/** Long enough to read that the block was taken. */
const LEAVE_AFTER_BLOCK_MS = 650;

/** Closes the page of what was blocked. The timer ends with the page: whoever has left isn't taken back twice. */
export function useLeaveAfterBlock(isBlocked: boolean, leave: () => void): void {
  useTimeout(leave, isBlocked ? LEAVE_AFTER_BLOCK_MS : null);
}
