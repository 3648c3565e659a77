/*
 * Shows a task's cover, or a built-in picture when the address is blank or its picture is marked
 * as broken. A load error is reported to the hook for that address, and the caller's style comes
 * last, so it can override the placeholder colour.
 */
import { Image, type ImageProps } from 'expo-image';
import { useBrokenPicture } from '@/core/media/brokenPicture';
import { Colors } from '@/ui/tokens';
import { DEFAULT_COVERS } from '../task/pictures';

interface TaskCoverProps extends Pick<ImageProps, 'style' | 'onLoad'> {
  url: string | null | undefined;
  /** The built-in picture for a cover that is missing or can't be loaded. */
  fallback: keyof typeof DEFAULT_COVERS;
}

export function TaskCover({ url, fallback, style, onLoad }: TaskCoverProps) {
  // Missing and blank addresses both become '', which picks the fallback below.
  const address = url?.trim() ?? '';
  const { isBroken, onError } = useBrokenPicture(address);
  return (
    <Image
      aria-hidden
      source={address && !isBroken ? address : DEFAULT_COVERS[fallback]}
      recyclingKey={address}
      contentFit="cover"
      cachePolicy="disk"
      onLoad={onLoad}
      onError={onError}
      style={[{ backgroundColor: Colors.borderLight }, style]}
    />
  );
}
