/*
 * Fills the free space with a centred picture, a title and an optional subtitle, for a place with
 * nothing to show. The caller's own picture comes first, then the variant's, then a general one.
 * Both texts share the pale caption colour, chosen by the mode that the caller passes in.
 */
import { Image, type ImageSource } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import inboxPicture from '@/assets/images/empty-states/img_empty_inbox.png';
import generalPicture from '@/assets/images/empty-states/img_empty_state.png';
import noResultsPicture from '@/assets/images/empty-states/img_no_results.png';
import { captionColor, Spacing, Typography } from '../tokens';

interface EmptyStateViewProps {
  title: string;
  subtitle?: string;
  variant?: 'inbox' | 'noResults';
  /** Replaces the variant's picture. */
  imageSource?: ImageSource | number;
  isDarkMode?: boolean;
  testID?: string;
}

/**
 * Indexed directly by `variant`, so a new variant needs a picture here too.
 */
const PICTURES = { inbox: inboxPicture, noResults: noResultsPicture };

export function EmptyStateView(props: EmptyStateViewProps) {
  const { title, subtitle, variant, imageSource, isDarkMode = false, testID } = props;
  const color = captionColor(isDarkMode);
  // An empty subtitle is left out like a missing one, so its top margin takes no room.
  return (
    <View style={styles.block} testID={testID}>
      <Image
        source={imageSource ?? (variant ? PICTURES[variant] : generalPicture)}
        contentFit="contain"
        style={styles.picture}
        accessible={false}
        aria-hidden
      />
      <Text style={[Typography.Title, styles.title, { color }]}>{title}</Text>
      {subtitle ? <Text style={[Typography.Body, styles.subtitle, { color }]}>{subtitle}</Text> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  block: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Spacing.xl,
    paddingVertical: Spacing.xxl,
  },
  picture: { width: 160, height: 160 },
  title: { marginTop: Spacing.md, textAlign: 'center' },
  subtitle: { marginTop: Spacing.xs, textAlign: 'center' },
});
