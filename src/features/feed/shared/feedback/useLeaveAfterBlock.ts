import { useTimeout } from '@/core/commands/useTimeout';

/** Long enough to read the toast. */
const LEAVE_AFTER_BLOCK_MS = 650;

/** Closes the page of what was blocked. Unmounting clears the timer, so nobody is sent back twice. */
export function useLeaveAfterBlock(isBlocked: boolean, leave: () => void): void {
  useTimeout(leave, isBlocked ? LEAVE_AFTER_BLOCK_MS : null);
}
