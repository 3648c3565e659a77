import type { RefreshControlProps } from 'react-native';
import { retryPictures } from '@/core/media/brokenPicture';
import { RefreshControl } from '@/platform/scrolling/refresh';
import { Colors } from '../tokens';

/** For a list's `refreshControl`. On Android the list adds a style and itself as the child: pass both on. */
export function PullToRefresh({
  color = Colors.brand,
  onRefresh,
  ...props
}: RefreshControlProps & { color?: string }) {
  const refresh = () => {
    retryPictures();
    onRefresh?.();
  };
  return <RefreshControl {...props} onRefresh={refresh} tintColor={color} colors={[color]} />;
}
