import { StyleSheet, Text, View } from 'react-native';
import { useTextFace } from '@/ui/text/useTextFace';
import { inkBlackAlpha, quietInk, Radius, Typography } from '@/ui/tokens';

/** A small word beside a tier's name: on grey, or outlined in the colour that is given. */
export function ModelTag({ label, outline }: { label: string; outline?: string }) {
  const face = useTextFace();
  return (
    <View style={[styles.tag, outline ? [styles.outlined, { borderColor: outline }] : styles.filled]}>
      <Text numberOfLines={1} style={[Typography.Tag, face('500'), { color: outline ?? quietInk }]}>
        {label}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  tag: { flexShrink: 1, paddingHorizontal: 6, paddingVertical: 2 },
  filled: { borderRadius: Radius.tag, backgroundColor: inkBlackAlpha(0.06) },
  outlined: { borderRadius: Radius.pill, borderWidth: 1 },
});
