/*
 * Shows a step's titles under an optional picture, with nothing to answer.
 */
import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';
import { inkBlackAlpha, Radius, Spacing } from '@/ui/tokens';
import { StepTitles } from './OnboardingStepHeader';
import type { StepProps } from './stepProps';

/** A page that asks nothing. */
export function BreakStep({ step }: Pick<StepProps, 'step'>) {
  // A missing or blank URL leaves the picture out entirely, rather than an empty tinted box.
  const picture = step.imageUrl?.trim();
  return (
    <View style={styles.page}>
      {picture ? (
        <Image
          source={picture}
          accessibilityLabel=""
          contentFit="cover"
          cachePolicy="disk"
          style={styles.picture}
        />
      ) : null}
      <StepTitles title={step.title} subtitle={step.subtitle} />
    </View>
  );
}

/**
 * The ratio fixes the height before the image has loaded, 250 for a width of 350, so the titles
 * don't jump.
 */
const styles = StyleSheet.create({
  page: { gap: Spacing.xl },
  picture: {
    width: '100%',
    aspectRatio: 1.4,
    borderRadius: Radius.card,
    backgroundColor: inkBlackAlpha(0.05),
  },
});
