/*
 * Shows the author, text and hashtags of a caption as one block. Blanks are trimmed away first,
 * and the block is left out when neither text nor tags remain, since an author alone doesn't bring
 * it up. A tap on the author goes to the caller's callback, a tap on a tag to the router with the
 * path built for that tag.
 */
import { useRouter } from 'expo-router';
import { Fragment } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { buildHashtagPath } from '@/navigation/paths';
import { TextLink } from '@/platform/text/TextLink';
import { Avatar } from '@/ui/people/Avatar';
import { Colors, Spacing, Typography } from '@/ui/tokens';
import { AVATAR_SIZE } from '../rows/commentLook';
import type { CommentCaption } from '../shared/commentTypes';

interface CommentCaptionHeaderProps {
  caption: CommentCaption;
  /**
   * Without it the author is still shown, but can't be pressed and has no link role.
   */
  onAuthorPress?: () => void;
}

export function CommentCaptionHeader({ caption, onAuthorPress }: CommentCaptionHeaderProps) {
  const router = useRouter();
  // Takes `||` and not `??`, because a blank name trims to an empty string, which needs the
  // fallback too.
  const name = caption.authorName.trim() || 'Kestova';
  const body = caption.body?.trim();
  // Trimmed before the filter, so `[' sea ', '  ']` becomes `['sea']`. Duplicates stay, and the
  // index keys below keep them apart.
  const tags = caption.tags.map((tag) => tag.trim()).filter(Boolean);
  if (!body && tags.length === 0) return null;

  return (
    <View style={styles.caption}>
      <Pressable
        accessibilityRole={onAuthorPress && 'link'}
        accessibilityLabel={name}
        disabled={!onAuthorPress}
        onPress={() => onAuthorPress?.()}
        style={styles.author}
      >
        <Avatar url={caption.authorAvatarUrl} name={name} size={AVATAR_SIZE} />
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
      </Pressable>
      {body ? (
        <Text selectable style={styles.body}>
          {body}
        </Text>
      ) : null}
      {tags.length > 0 ? (
        <Text selectable style={styles.tags}>
          {tags.map((tag, index) => (
            <Fragment key={index}>
              {index > 0 ? '  ' : null}
              <TextLink suppressHighlighting onPress={() => router.push(buildHashtagPath(tag))}>
                #{tag}
              </TextLink>
            </Fragment>
          ))}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  caption: {
    gap: Spacing.sm,
    marginBottom: Spacing.md,
    paddingBottom: Spacing.md,
    borderBottomWidth: 1,
    borderBottomColor: Colors.divider,
  },
  author: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    maxWidth: '100%',
    gap: Spacing.sm,
  },
  name: { ...Typography.Title, flexShrink: 1, fontSize: 14, color: Colors.text },
  body: { ...Typography.Body, color: Colors.text },
  tags: { ...Typography.Body, color: Colors.brandDark },
});
