import { useEffect, useRef } from 'react';
import type { ViewProps } from 'react-native';
import { DOUBLE_PRESS_MS } from '@/core/commands/commands';

/**
 * Props for a layer that opens over what was pressed. It keeps its first moments' touches from all that is in it: the
 * second of a double press would close it, or press the button that lies under the finger now.
 */
export function useDoublePressGuard(isOpen: boolean): ViewProps {
  const openedAt = useRef(0);
  useEffect(() => {
    if (isOpen) openedAt.current = Date.now();
  }, [isOpen]);
  return {
    // The clock may be set back.
    onStartShouldSetResponderCapture: () => Math.abs(Date.now() - openedAt.current) < DOUBLE_PRESS_MS,
  };
}
