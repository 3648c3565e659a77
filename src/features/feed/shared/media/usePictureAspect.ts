import type { ImageLoadEventData } from 'expo-image';
import { useSyncExternalStore } from 'react';
import type { Url } from '@/core/records/shared';

/** More than the longest grid holds: a tile that is forgotten changes its height on the way back up. */
const REMEMBERED_PICTURES = 2000;

/** Kept beyond the card: one that comes back into view has its height at once, and the list doesn't jump. */
const aspects = new Map<Url, number>();
const listeners = new Set<() => void>();

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

function remember(url: Url, aspect: number): void {
  if (aspects.has(url)) return;
  const [oldest] = aspects.keys();
  if (oldest !== undefined && aspects.size >= REMEMBERED_PICTURES) aspects.delete(oldest);
  aspects.set(url, aspect);
  for (const listener of listeners) listener();
}

/**
 * What a view makes of a picture's width over its height, which is known once it has loaded; `onLoad` belongs on
 * the image. The view is drawn anew only if `shape` answers differently then.
 */
export function usePictureShape<T extends number | undefined>(
  url: Url | null,
  shape: (measured: number | undefined) => T,
) {
  const read = () => shape(url === null ? undefined : aspects.get(url));
  return {
    aspect: useSyncExternalStore(subscribe, read, read),
    onLoad({ source: { width, height } }: ImageLoadEventData) {
      if (url !== null && width > 0 && height > 0) remember(url, width / height);
    },
  };
}

/** The same for a view that takes the picture's shape as it is. */
export const usePictureAspect = (url: Url | null) => usePictureShape(url, (measured) => measured);
