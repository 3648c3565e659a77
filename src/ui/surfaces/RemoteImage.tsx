import { Image, type ImageProps } from 'expo-image';
import { useBrokenPicture } from '@/core/media/brokenPicture';
import type { Url } from '@/core/records/shared';

interface RemoteImageProps extends Omit<ImageProps, 'source' | 'onError'> {
  url: Url | null;
}

/** A decorative picture. If it couldn't be loaded, it is tried again with the next `retryPictures`. */
export function RemoteImage({ url, ...props }: RemoteImageProps) {
  const { isBroken, onError } = useBrokenPicture(url);
  return (
    <Image
      accessibilityLabel=""
      contentFit="cover"
      {...props}
      // An iPhone tries again only if the source changes.
      source={isBroken ? null : url}
      onError={onError}
    />
  );
}
