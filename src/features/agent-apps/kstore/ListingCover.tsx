/*
 * Draws a listing's picture, clipped to a frame whose size and corners the caller's style sets.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';

interface ListingCoverProps {
  /**
   * An empty string counts as no picture, as undefined does: the frame then stays grey, even if a
   * backdrop is given.
   */
  url: string | undefined;
  /** Shows until the picture does. */
  backdrop?: string;
  style: StyleProp<ViewStyle>;
}

export function ListingCover({ url, backdrop, style }: ListingCoverProps) {
  return (
    <View aria-hidden style={[styles.frame, style, url && backdrop ? { backgroundColor: backdrop } : null]}>
      {url ? (
        <RemoteImage url={url} recyclingKey={url} cachePolicy="disk" style={StyleSheet.absoluteFill} />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden', backgroundColor: '#EEEEEE' } });
