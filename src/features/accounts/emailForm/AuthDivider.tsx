/*
 * Draws a line, a label and a line in one row. Both lines have `flex: 1` and so share equally the
 * width that the label leaves, which keeps the word centred without measuring it.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, quietInk, Spacing, Typography } from '@/ui/tokens';

/** A hairline with a word in its middle. */
export function AuthDivider({ label = 'Or' }: { label?: string }) {
  const face = useTextFace();
  return (
    <View style={styles.row}>
      <View style={styles.line} />
      <Text style={[styles.label, face('400')]}>{label}</Text>
      <View style={styles.line} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.md },
  line: { flex: 1, height: StyleSheet.hairlineWidth, backgroundColor: Colors.border },
  label: { ...Typography.Caption, color: quietInk },
});
