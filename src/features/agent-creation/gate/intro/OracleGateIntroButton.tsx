import { Pressable, StyleSheet, Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTextFace } from '@/ui/text/useTextFace';
import { InkBlack, Radius, Spacing } from '@/ui/tokens';

const MIN_BOTTOM_MARGIN = 34;

interface OracleGateIntroButtonProps {
  text: string;
  onPress: () => void;
  testID: string;
}

/** Stands last on its page, clear of the bottom edge. */
export function OracleGateIntroButton({ text, onPress, testID }: OracleGateIntroButtonProps) {
  const face = useTextFace();
  const marginBottom = Math.max(useSafeAreaInsets().bottom, MIN_BOTTOM_MARGIN);
  return (
    <Pressable
      role="button"
      testID={testID}
      onPress={onPress}
      style={({ pressed }) => [styles.pill, { marginBottom }, pressed && styles.pressed]}
    >
      <Text allowFontScaling={false} style={[styles.text, face('500')]}>
        {text}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  pill: {
    width: 237,
    height: 48,
    alignSelf: 'center',
    justifyContent: 'center',
    marginTop: Spacing.lg,
    borderRadius: Radius.pill,
    backgroundColor: InkBlack,
  },
  pressed: { opacity: 0.72 },
  text: { color: '#FFFFFF', fontSize: 14, lineHeight: 18, textAlign: 'center' },
});
