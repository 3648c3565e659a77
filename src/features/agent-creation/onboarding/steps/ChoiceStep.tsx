/*
 * Shows a step's options side by side and turns a tap into a new answer. The selection isn't kept
 * here: it is read from the profile on each render, and a tap reports the changed answer through
 * onChange, so the highlight moves only once the caller passes an updated profile. A tap beyond
 * the maximum changes nothing and goes to onMaxReached instead.
 */
import { Image } from 'expo-image';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { selectedState } from '@/platform/screens/screenReader';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, compactFontScale, inkBlackAlpha, Radius, Spacing } from '@/ui/tokens';
import { answerTo, selectionOf } from '../stepRules';
import type { StepProps } from './stepProps';

interface ChoiceStepProps extends StepProps {
  /**
   * Gets the step's maximum, not the number chosen, and is called only for steps with multiple
   * choice.
   */
  onMaxReached: (count: number) => void;
}

export function ChoiceStep({ step, profile, onChange, onMaxReached }: ChoiceStepProps) {
  const text = useTextStyles();
  const { profileField, choice } = step;
  const selection = selectionOf(answerTo(step, profile));

  const choose = (value: string) => {
    // Without a field there is nowhere to store an answer; the options are disabled in that case
    // as well.
    if (!profileField) return;
    // Without a maximum the limit is never reached.
    const most = choice?.max ?? Infinity;
    const others = selection.filter((chosen) => chosen !== value);
    // A single choice is stored as plain text, several as a list. Removing is tried before the
    // limit, so a full selection can still be reduced: with a maximum of 2 and ['a', 'b'], tapping
    // 'a' gives ['b'], while tapping 'c' only calls onMaxReached(2).
    if (choice?.multiple !== true) onChange(profileField, value);
    else if (selection.includes(value)) onChange(profileField, others);
    else if (selection.length >= most) onMaxReached(most);
    else onChange(profileField, [...others, value]);
  };

  return (
    <View style={[styles.row, !profileField && styles.disabled]}>
      {choice?.options.map(({ value, label, imageUrl }) => {
        const isSelected = selection.includes(value);
        return (
          <Pressable
            key={value}
            role="button"
            {...selectedState(isSelected)}
            aria-disabled={!profileField}
            disabled={!profileField}
            onPress={() => choose(value)}
            style={[styles.option, isSelected && styles.selected]}
          >
            {imageUrl ? (
              <Image
                source={imageUrl}
                accessibilityLabel=""
                contentFit="cover"
                cachePolicy="disk"
                style={styles.picture}
              />
            ) : null}
            <Text
              numberOfLines={2}
              maxFontSizeMultiplier={compactFontScale}
              style={[text.bodyStrong, styles.label, isSelected && styles.selectedLabel]}
            >
              {label}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

/**
 * Options share one row in equal widths and have a fixed height, which is why labels are held to
 * two lines and a limited font scale.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Spacing.sm },
  disabled: { opacity: 0.46 },
  option: {
    flex: 1,
    height: 130,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.sm,
    paddingHorizontal: Spacing.xs,
    borderRadius: Radius.card,
    backgroundColor: inkBlackAlpha(0.05),
  },
  selected: { backgroundColor: Colors.text },
  picture: { width: 40, height: 40, borderRadius: 20 },
  label: { textAlign: 'center' },
  selectedLabel: { color: '#FFFFFF' },
});
