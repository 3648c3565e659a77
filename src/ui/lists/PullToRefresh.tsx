import type { RefreshControlProps } from 'react-native';
import { RefreshControl } from '@/platform/scrolling/refresh';
import { Colors } from '../tokens';

/** For the `refreshControl` of a list, which on Android adds a style and itself as the child. */
export function PullToRefresh({ color = Colors.brand, ...props }: RefreshControlProps & { color?: string }) {
  return <RefreshControl {...props} tintColor={color} colors={[color]} />;
}
