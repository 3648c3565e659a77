/*
 * Draws a step's title and optional subtitle in two forms that share their text styles. One is the
 * header above a step, which scales a long title down and holds the subtitle to two lines; the
 * other lets both run to their full length.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { OnboardingStep } from '@/core/records/account';
import { FittedText } from '@/platform/text/FittedText';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, inkBlackAlpha, pageHorizontalPadding, Spacing, Typography } from '@/ui/tokens';

/**
 * Just the two texts, so a whole step can be spread into either form.
 */
type Titles = Pick<OnboardingStep, 'title' | 'subtitle'>;

/**
 * The title may shrink to 0.82 of its size. An empty subtitle is left out altogether, and the gap
 * above it goes too.
 */
export function OnboardingStepHeader({ title, subtitle }: Titles) {
  const face = useTextFace();
  return (
    <View style={styles.header}>
      <FittedText role="heading" minimumFontScale={0.82} style={[styles.title, face('700')]}>
        {title}
      </FittedText>
      {subtitle ? (
        <Text numberOfLines={2} style={[styles.subtitle, face('400')]}>
          {subtitle}
        </Text>
      ) : null}
    </View>
  );
}

/** The same words in full, for the bodies that have little else to show. */
export function StepTitles({ title, subtitle }: Titles) {
  const face = useTextFace();
  return (
    <View style={styles.titles}>
      <Text style={[styles.title, face('700')]}>{title}</Text>
      {subtitle ? <Text style={[styles.subtitle, face('400')]}>{subtitle}</Text> : null}
    </View>
  );
}

/**
 * The header brings its own side padding, while the full titles have none and rely on their
 * container for it.
 */
const styles = StyleSheet.create({
  header: {
    gap: Spacing.sm,
    paddingTop: Spacing.xxxl,
    paddingBottom: Spacing.lg,
    paddingHorizontal: pageHorizontalPadding,
    pointerEvents: 'none',
  },
  titles: { gap: Spacing.sm },
  title: { ...Typography.Display, color: Colors.text, textAlign: 'center' },
  subtitle: {
    ...Typography.Body,
    maxWidth: 287,
    alignSelf: 'center',
    color: inkBlackAlpha(0.6),
    textAlign: 'center',
  },
});
