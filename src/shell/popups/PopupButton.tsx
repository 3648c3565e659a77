/*
 * Draws a black button with rounded ends and a white, centered label that also serves as its
 * accessibility label. The caller sets the size, while colors and shape are fixed here.
 */
import { Pressable, StyleSheet } from 'react-native';
import { FittedText } from '@/platform/text/FittedText';
import { useTextFace } from '@/ui/text/useTextFace';
import { InkBlack } from '@/ui/tokens';

interface PopupButtonProps {
  label: string;
  onPress: () => void;
  /**
   * Applied as a minimum, so the button can grow with its label.
   */
  height: number;
  /**
   * The line height follows from it: 20 gives 28.
   */
  fontSize: number;
  testID?: string;
}

/** The main button of a popup card. */
export function PopupButton({ label, onPress, height, fontSize, testID }: PopupButtonProps) {
  const face = useTextFace();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      onPress={onPress}
      testID={testID}
      style={({ pressed }) => [styles.button, { minHeight: height }, pressed && styles.pressed]}
    >
      <FittedText
        minimumFontScale={0.5}
        style={[styles.label, face('500'), { fontSize, lineHeight: fontSize * 1.4 }]}
      >
        {label}
      </FittedText>
    </Pressable>
  );
}

/**
 * A radius far above half the height makes the ends half circles at any usual height.
 */
const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 20,
    paddingVertical: 6,
    borderRadius: 999,
    backgroundColor: InkBlack,
  },
  pressed: { opacity: 0.85 },
  label: { color: '#FFFFFF', textAlign: 'center' },
});
