import { useRouter } from 'expo-router';
import { Fragment } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { buildHashtagPath } from '@/navigation/paths';
import { CUT_TEXT_IS_SELECTABLE } from '@/platform/text/cutText';
import { TextLink } from '@/platform/text/TextLink';
import { CARD_WITH_BUTTONS } from '@/ui/buttons/CardButton';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Radius, Spacing } from '@/ui/tokens';
import { overVideo } from './overVideo';

interface ImmersiveCaptionProps {
  authorName: string;
  caption: string | null;
  tags: readonly string[];
  showFollow: boolean;
  followPending: boolean;
  onAuthorPress: () => void;
  onFollowPress: () => void;
  onPress: () => void;
}

/** A block that handles long presses reports no press at the end of one: that finger is selecting text. */
const leaveToSelection = () => undefined;

/** Author, words and hashtags in the lower left corner of a video, clear of the column of actions. */
export function ImmersiveCaption(props: ImmersiveCaptionProps) {
  const { showFollow, followPending, onAuthorPress, onFollowPress, onPress } = props;
  const { t } = useTranslation('agent');
  const text = useTextStyles();
  const router = useRouter();
  const { bottom } = useSafeAreaInsets();
  const authorName = props.authorName.trim() || 'Kestova';
  const caption = props.caption?.trim();
  const tags = props.tags.map((tag) => tag.trim()).filter(Boolean);

  return (
    <View style={[styles.corner, { bottom: bottom + Spacing.xxl }]}>
      <View style={styles.authorRow}>
        <Pressable
          role="button"
          aria-label={authorName}
          hitSlop={6}
          onPress={onAuthorPress}
          style={styles.author}
        >
          <Text numberOfLines={1} style={[text.title, overVideo]}>
            {authorName}
          </Text>
        </Pressable>
        {showFollow ? (
          <Pressable
            role="button"
            disabled={followPending}
            hitSlop={8}
            onPress={onFollowPress}
            style={[styles.follow, followPending && styles.pending]}
          >
            <Text style={[text.captionStrong, overVideo]}>{t('actions.follow')}</Text>
          </Pressable>
        ) : null}
      </View>
      {caption || tags.length > 0 ? (
        // Screen readers reach the tags in it one by one, and the comments by the column's button.
        <Pressable
          {...CARD_WITH_BUTTONS}
          onPress={onPress}
          onLongPress={leaveToSelection}
          style={styles.words}
        >
          {caption ? (
            <Text selectable={CUT_TEXT_IS_SELECTABLE} numberOfLines={2} style={[text.body, overVideo]}>
              {caption}
            </Text>
          ) : null}
          {tags.length > 0 ? (
            <Text selectable={CUT_TEXT_IS_SELECTABLE} numberOfLines={1} style={[text.bodyStrong, overVideo]}>
              {tags.map((tag, index) => (
                <Fragment key={index}>
                  {index > 0 ? '  ' : null}
                  <TextLink
                    suppressHighlighting
                    onPress={() => router.push(buildHashtagPath(tag))}
                  >{`#${tag}`}</TextLink>
                </Fragment>
              ))}
            </Text>
          ) : null}
        </Pressable>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  corner: { position: 'absolute', left: Spacing.lg, right: 76, gap: Spacing.sm, pointerEvents: 'box-none' },
  authorRow: {
    minHeight: 26,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    pointerEvents: 'box-none',
  },
  author: { flexShrink: 1 },
  follow: {
    paddingHorizontal: Spacing.md,
    paddingVertical: 3,
    borderWidth: 1,
    borderColor: '#FFFFFF',
    borderRadius: Radius.pill,
  },
  pending: { opacity: 0.6 },
  words: { gap: Spacing.xs },
});
