/*
 * Shows a post's first comments as rows and, below them, a button with faces, the number of
 * replies and an arrow. Comments that the overrides store lists as deleted are dropped first, and
 * what remains feeds the count, the rows and the fallback for the faces. Rows and button share one
 * `onPress` and are disabled without it.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { Comment } from '@/core/records/contents';
import type { Url } from '@/core/records/shared';
import { useEngagementOverridesStore } from '@/core/stores/engagementOverridesStore';
import { CommentItem } from '@/features/comments/shared/CommentItem';
import { useTranslation } from '@/i18n/i18n';
import { ChevronRightIcon, RepliesIcon } from '@/ui/icons/line';
import { Avatar } from '@/ui/people/Avatar';
import { inkBlackAlpha, quietInk, Radius, Spacing, Typography } from '@/ui/tokens';
import { stackedAvatars } from './extrasRules';

interface FeedCommentPreviewProps {
  comments?: readonly Comment[];
  totalCount?: number;
  participantAvatars?: readonly Url[];
  maxItems?: number;
  onPress?: () => void;
}

/** With a handler for it, a long press that selects words is no press. */
const selectText = () => undefined;

/** A post's first comments, and the way to all of them. */
export function FeedCommentPreview(props: FeedCommentPreviewProps) {
  const { totalCount = 0, maxItems = 3, onPress } = props;
  const { t } = useTranslation('world');
  const deletedIds = useEngagementOverridesStore((store) => store.deletedCommentIds);
  // Deleted comments go before the cut to `maxItems`, so that the next one moves up: of the ids 1
  // to 4 with 2 deleted, the rows show 1, 3 and 4.
  const comments = (props.comments ?? []).filter(({ id }) => !deletedIds.includes(id));
  // The number is at least that of the comments at hand: a total of 0 with two comments gives 2, a
  // total of 12 with three gives 12.
  const count = Math.max(totalCount, comments.length);
  // This return has to stay below the hooks, which React needs in the same order on every render.
  if (count <= 0) return null;

  // May be empty although the count is above zero, when a total came without comments; then only
  // the button is drawn, without its dividing line.
  const shown = comments.slice(0, maxItems);
  // Looks at all the remaining comments, not just at the shown rows.
  const faces = stackedAvatars(props.participantAvatars ?? [], comments);
  const label = t('feedComments.viewReplies', { count });
  return (
    <View style={styles.box}>
      {shown.map((comment, place) => (
        // By place, so that a recycled card keeps its rows. Without a role: a row holds controls of its own.
        <Pressable
          key={place}
          accessible={false}
          tabIndex={-1}
          disabled={!onPress}
          onPress={onPress}
          onLongPress={selectText}
          style={styles.comment}
        >
          <CommentItem comment={comment} readOnly />
        </Pressable>
      ))}
      <Pressable
        role="button"
        aria-label={label}
        disabled={!onPress}
        onPress={onPress}
        style={[styles.replies, shown.length > 0 && styles.divided]}
      >
        {faces.length === 0 ? (
          <RepliesIcon size={16} color={quietInk} />
        ) : (
          <View style={styles.faces}>
            {faces.map((url, place) => (
              <Avatar
                key={place}
                url={url}
                name=""
                size={22}
                style={[styles.face, { zIndex: faces.length - place }, place > 0 && styles.overlapping]}
              />
            ))}
          </View>
        )}
        <Text numberOfLines={1} style={styles.label}>
          {label}
        </Text>
        <ChevronRightIcon size={16} color={quietInk} />
      </Pressable>
    </View>
  );
}

/**
 * Each face after the first is pulled 8 points over the one before it, while the z-index falls
 * along the row: three faces get 3, 2 and 1, so the first lies on top.
 */
const styles = StyleSheet.create({
  box: { paddingHorizontal: Spacing.md, borderRadius: Radius.image, backgroundColor: inkBlackAlpha(0.04) },
  comment: { paddingTop: 10 },
  replies: { minHeight: 40, flexDirection: 'row', alignItems: 'center', gap: Spacing.sm },
  divided: { marginTop: 10, borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: inkBlackAlpha(0.1) },
  faces: { flexDirection: 'row' },
  face: { borderWidth: 1.5, borderColor: '#FFFFFF' },
  overlapping: { marginLeft: -8 },
  label: { ...Typography.Caption, flex: 1, color: quietInk },
});
