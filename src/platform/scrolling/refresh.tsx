import { useEffect, useState, type ComponentType } from 'react';
import { Platform, RefreshControl as SystemRefreshControl, type RefreshControlProps } from 'react-native';

/** On iOS the spinner pushes the page down, so a refresh that began with a button shows none. */
function PulledRefreshControl({ refreshing, onRefresh, ...props }: RefreshControlProps) {
  const [isPulled, setIsPulled] = useState(false);
  useEffect(() => (refreshing ? () => setIsPulled(false) : undefined), [refreshing]);
  const refresh = () => {
    setIsPulled(true);
    onRefresh?.();
  };
  return <SystemRefreshControl {...props} refreshing={refreshing && isPulled} onRefresh={refresh} />;
}

/** Pull to refresh, for the `refreshControl` of any list. */
export const RefreshControl: ComponentType<RefreshControlProps> =
  Platform.OS === 'ios' ? PulledRefreshControl : SystemRefreshControl;
