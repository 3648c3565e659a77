import { useState } from 'react';
import { create } from 'zustand';
import type { Url } from '@/core/records/shared';

const useAttempts = create(() => ({ attempt: 0 }));

/** For the moments in which a picture that couldn't be loaded may be there again. */
export const retryPictures = (): void => useAttempts.setState(({ attempt }) => ({ attempt: attempt + 1 }));

/** Tells whether a picture couldn't be loaded, until the next `retryPictures`. Pass `onError` to its image. */
export function useBrokenPicture(url: Url | null | undefined) {
  const [broken, setBroken] = useState<string | null>(null);
  const nameAttempt = ({ attempt }: { attempt: number }) => `${attempt} ${url}`;
  return {
    isBroken: useAttempts((state) => nameAttempt(state) === broken),
    onError: () => setBroken(nameAttempt(useAttempts.getState())),
  };
}
