/*
 * Shows a person's latest posts under a heading, dealt out over two columns. `useUserPosts` loads
 * them for the given user and is told through `isPulled` when to read again. The heading stays
 * while the body changes between a spinner, the empty note and the grid.
 */
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import type { UserId } from '@/core/records/shared';
import { NoStories } from '@/features/agent-profile/shared/NoStories';
import { StoryItemView } from '@/features/agent-profile/shared/StoryItemView';
import { useTranslation } from '@/i18n/i18n';
import { Spinner } from '@/ui/states/Spinner';
import { useTextFace } from '@/ui/text/useTextFace';
import { cardGap, Colors, Spacing } from '@/ui/tokens';
import { useUserPosts } from './useUserPosts';

/**
 * Column indexes, whose count is also the divisor that deals out the posts: `at % 2` sends posts
 * 0, 2 and 4 to the left and 1 and 3 to the right. Neighbours in the list thus sit side by side,
 * while each column stacks its cards at their own heights.
 */
const COLUMNS = [0, 1];

interface MePostsSectionProps {
  /** "me" stands for the signed-in user. */
  userId: UserId;
  /** The path that an opened post returns to. */
  fromHref: string;
  /** While it is, the posts are read again. */
  isPulled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A person's latest posts in two columns. */
export function MePostsSection({ userId, fromHref, isPulled, style }: MePostsSectionProps) {
  const { t } = useTranslation('me');
  const face = useTextFace();
  const { posts, isLoading } = useUserPosts(userId, isPulled);

  const renderBody = () => {
    // Loading is checked before the empty list; the other way round, the section would claim to
    // have no stories while they are still on their way.
    if (isLoading) return <Spinner size="small" color={Colors.brand} style={styles.loading} />;
    if (posts.length === 0) return <NoStories />;
    return (
      <View style={styles.grid}>
        {COLUMNS.map((column) => (
          <View key={column} style={styles.column}>
            {posts
              .filter((_, at) => at % COLUMNS.length === column)
              .map((post) => (
                <StoryItemView key={post.id} item={post} fromHref={fromHref} />
              ))}
          </View>
        ))}
      </View>
    );
  };

  return (
    <View style={style} testID="posts-section">
      <Text role="heading" style={[styles.title, face('500')]}>
        {t('profile.postsTitle')}
      </Text>
      {renderBody()}
    </View>
  );
}

/**
 * `flex: 1` keeps both columns equally wide, so a single post fills the left half and not the
 * whole row. `flex-start` lets the shorter column end where its cards end.
 */
const styles = StyleSheet.create({
  title: {
    marginBottom: Spacing.lg,
    fontSize: 16,
    lineHeight: 22,
    color: Colors.text,
    textTransform: 'uppercase',
  },
  loading: { marginVertical: Spacing.xl },
  grid: { flexDirection: 'row', alignItems: 'flex-start', gap: cardGap },
  column: { flex: 1, gap: cardGap },
});
