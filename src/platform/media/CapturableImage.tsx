import { Image as ExpoImage, type ImageProps } from 'expo-image';
import { useEffect, useState } from 'react';
import { Image, Platform, type ImageStyle, type StyleProp } from 'react-native';
import { toFileUri } from './fileUri';

interface CapturableImageProps extends Pick<ImageProps, 'cachePolicy' | 'loading'> {
  /** An address, or a bundled picture. */
  source: string | number;
  contentFit: 'cover' | 'fill';
  /** Keeps every pixel, also on Android. Large photos would need more memory than there is. */
  isDecodedWhole?: boolean;
  onLoad?: () => void;
  onError?: () => void;
  style: StyleProp<ImageStyle>;
}

/**
 * A picture in a view that `captureView` draws. Android captures with a software canvas, which refuses the hardware
 * bitmaps of expo-image: one of them, and the whole capture fails.
 */
export function CapturableImage({ isDecodedWhole, ...props }: CapturableImageProps) {
  if (Platform.OS === 'android')
    return <SoftwareImage key={props.source} isDecodedWhole={isDecodedWhole} {...props} />;
  return <ExpoImage accessibilityLabel="" {...props} />;
}

function SoftwareImage({ source, contentFit, isDecodedWhole, onLoad, onError, style }: CapturableImageProps) {
  const [uri, setUri] = useState(typeof source === 'number' ? Image.resolveAssetSource(source)?.uri : null);
  useEffect(() => {
    if (typeof source === 'number') return;
    // The two kinds of image have separate caches. What one has downloaded, the other reads from its file.
    void ExpoImage.getCachePathAsync(source).then((path) => setUri(path ? toFileUri(path) : source));
  }, [source]);

  if (!uri) return null;
  return (
    <Image
      source={{ uri }}
      // A large picture wouldn't load in its full size. Resized to the view's own size it would lose sharpness, and
      // what is higher than 2,048 pixels is halved in any case.
      resizeMethod={isDecodedWhole ? 'none' : 'resize'}
      resizeMultiplier={2}
      // A capture would catch the picture half faded in.
      fadeDuration={0}
      onLoad={onLoad}
      onError={onError}
      style={[{ objectFit: contentFit }, style]}
    />
  );
}
