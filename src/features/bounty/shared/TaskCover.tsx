import { Image, type ImageProps } from 'expo-image';
import { useState } from 'react';
import { Colors } from '@/ui/tokens';
import { DEFAULT_COVERS } from '../task/pictures';

interface TaskCoverProps extends Pick<ImageProps, 'style' | 'onLoad'> {
  url: string | null | undefined;
  /** The built-in picture for a cover that is missing or can't be loaded. */
  fallback: keyof typeof DEFAULT_COVERS;
}

export function TaskCover({ url, fallback, style, onLoad }: TaskCoverProps) {
  const [brokenUrl, setBrokenUrl] = useState<string | null>(null);
  const address = url?.trim() ?? '';
  return (
    <Image
      aria-hidden
      source={address && address !== brokenUrl ? address : DEFAULT_COVERS[fallback]}
      recyclingKey={address}
      contentFit="cover"
      cachePolicy="disk"
      onLoad={onLoad}
      onError={() => setBrokenUrl(address)}
      style={[{ backgroundColor: Colors.borderLight }, style]}
    />
  );
}
