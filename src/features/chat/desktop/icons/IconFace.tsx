import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { toHttpUrl } from '@/core/format/httpUrl';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { InkBlack } from '@/ui/tokens';

interface IconFaceProps {
  /** The address of a picture, or an emoji. */
  icon: string;
  size: number;
  radius: number;
  glyphSize: number;
  fill?: string;
  fit?: 'cover' | 'contain';
  /** Lies over the face, cut to its corners. */
  children?: ReactNode;
}

export function IconFace({ icon, size, radius, glyphSize, fill, fit = 'cover', children }: IconFaceProps) {
  const url = toHttpUrl(icon);
  return (
    <View
      aria-hidden
      style={[styles.face, { width: size, height: size, borderRadius: radius, backgroundColor: fill }]}
    >
      {url ? (
        <RemoteImage url={url} contentFit={fit} cachePolicy="disk" style={styles.picture} />
      ) : (
        <Text
          numberOfLines={1}
          ellipsizeMode="clip"
          allowFontScaling={false}
          style={{ fontSize: glyphSize, color: InkBlack }}
        >
          {icon.trim()}
        </Text>
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  face: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  // A browser would let the mouse drag the picture away.
  picture: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
