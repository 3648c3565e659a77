import type { ImageLoadEventData } from 'expo-image';
import { useSyncExternalStore } from 'react';
import type { Url } from '@/core/records/shared';

/** More than the longest grid holds: a tile without a cached aspect would jump when scrolled back to. */
const REMEMBERED_PICTURES = 2000;

/** Outlives the cards: one that scrolls back into view has its height at once, and the list doesn't jump. */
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
 * Derives a view's shape from the picture's width divided by height, which is undefined until it has loaded.
 * Pass `onLoad` to the image. The view re-renders only if the result of `shape` changes.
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

/** The picture's own aspect, for a view that takes any shape. */
export const usePictureAspect = (url: Url | null) => usePictureShape(url, (measured) => measured);
