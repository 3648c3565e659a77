import type { ImageLoadEventData } from 'expo-image';
import { create } from 'zustand';
import type { Url } from '@/core/records/shared';

const REMEMBERED_PICTURES = 200;

/** Kept beyond the card: one that comes back into view has its height at once, and the list doesn't jump. */
const useAspects = create<ReadonlyMap<Url, number>>(() => new Map());

function remember(url: Url, aspect: number): void {
  const known = useAspects.getState();
  if (!known.has(url))
    useAspects.setState(new Map([...known, [url, aspect] as const].slice(-REMEMBERED_PICTURES)), true);
}

/** A picture's width over its height, once it has loaded; `onLoad` belongs on the image. */
export function usePictureAspect(url: Url | null) {
  return {
    aspect: useAspects((known) => (url === null ? undefined : known.get(url))),
    onLoad({ source: { width, height } }: ImageLoadEventData) {
      if (url !== null && width > 0 && height > 0) remember(url, width / height);
    },
  };
}
