import type { RefreshControlProps } from 'react-native';
import { RefreshControl } from '@/platform/scrolling/refresh';
import { Colors } from '../tokens';

/** For a list's `refreshControl`. On Android the list adds a style and itself as the child: pass both on. */
export function PullToRefresh({ color = Colors.brand, ...props }: RefreshControlProps & { color?: string }) {
  return <RefreshControl {...props} tintColor={color} colors={[color]} />;
}
