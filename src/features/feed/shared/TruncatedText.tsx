/*
 * Shows a title and a body, each cut to its own line limit, with a single toggle for both.
 * `useIsCut` tells for each text whether it is cut, fed by the line counts of its
 * `ClampedSegment`, and the toggle appears as soon as one of them is. The state isn't a flag but a
 * key made of the expanded texts and their limits, so other content counts as collapsed without an
 * effect.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';
import type { MentionRef } from '@/core/records/contents';
import { useTranslation } from '@/i18n/i18n';
import { Colors, inkBlackAlpha, Spacing, textOpacity, Typography } from '@/ui/tokens';
import { BodyLink } from '../text/BodyLink';
import { splitBodySegments } from '../text/bodySegments';
import { ClampedSegment } from '../text/ClampedSegment';
import { useIsCut } from '../text/useIsCut';

interface TruncatedTextProps {
  title?: string | null;
  titleStyle?: StyleProp<TextStyle>;
  body?: string | null;
  bodyStyle?: StyleProp<TextStyle>;
  /** For the title, and for the body unless `bodyMaxLines` is given. */
  maxLines: number;
  bodyMaxLines?: number;
  /** A shorter body is never truncated. */
  bodyMinTruncationChars?: number;
  mentions?: readonly MentionRef[];
}

/** A post's title and body with their links, and one toggle that expands both. */
export function TruncatedText(props: TruncatedTextProps) {
  const { title, titleStyle, body, maxLines, bodyMinTruncationChars = 0, mentions } = props;
  const { t } = useTranslation('world');
  const bodyStyle = props.bodyStyle ?? styles.body;
  // Null means no limit. With `maxLines` 3, `bodyMaxLines` 5 and `bodyMinTruncationChars` 100, a
  // body of 99 characters gets null and one of 100 gets 5. Without `bodyMaxLines` the latter would
  // get 3.
  const bodyLimit = body && body.length >= bodyMinTruncationChars ? (props.bodyMaxLines ?? maxLines) : null;
  const titleCut = useIsCut(title, maxLines);
  const bodyCut = useIsCut(body, bodyLimit);

  // A list recycles this view for other posts, which must start collapsed.
  const shown = [title, body, maxLines, bodyLimit].join('\n');
  // The `shown` key of what the user expanded, or null while collapsed.
  const [expandedText, setExpandedText] = useState<string | null>(null);
  // The comparison below already collapses other content. This reset also forgets the old key:
  // without it, a view that goes from post A to B and back to A would show A expanded again.
  if (expandedText !== null && expandedText !== shown) setExpandedText(null);
  const expanded = expandedText === shown;

  // Stays below the hooks, because React needs the same hooks to run on every render.
  if (!title && !body) return null;
  const withLinks = (text: string) =>
    splitBodySegments(text, mentions).map((segment, place) =>
      segment.kind === 'text' ? segment.text : <BodyLink key={place} segment={segment} />,
    );

  return (
    <View style={styles.block}>
      {title ? (
        <ClampedSegment
          text={title}
          style={titleStyle}
          maxLines={maxLines}
          isCut={titleCut.isCut}
          expanded={expanded}
          onLineCount={titleCut.onLineCount}
        />
      ) : null}
      {body ? (
        <ClampedSegment
          text={body}
          style={bodyStyle}
          maxLines={bodyLimit}
          isCut={bodyCut.isCut}
          expanded={expanded}
          onLineCount={bodyCut.onLineCount}
          renderText={withLinks}
        />
      ) : null}
      {titleCut.isCut || bodyCut.isCut ? (
        <Pressable
          role="button"
          aria-expanded={expanded}
          hitSlop={8}
          onPress={() => setExpandedText(expanded ? null : shown)}
          style={styles.toggle}
        >
          <Text style={styles.toggleLabel}>{t(expanded ? 'card.readLess' : 'card.readMore')}</Text>
        </Pressable>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: Spacing.xs },
  body: { ...Typography.Body, color: inkBlackAlpha(textOpacity.body) },
  toggle: { alignSelf: 'flex-start' },
  toggleLabel: { ...Typography.Body, color: Colors.linkText },
});
