/*
 * Draws a small pill from an emoji and a label that is looked up by the agent's id.
 */
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { createTextStyle, inkBlackAlpha, Radius } from '../tokens';
import { DECEASED_STATUS_EMOJI, deceasedStatusLabel } from './agentStatus';

/** Marks an agent that can't be reached any more, beside its name. */
export function DeceasedTag({ agentId, style }: { agentId: string; style?: StyleProp<ViewStyle> }) {
  // Only the label is limited to one line, so a long one is cut while the emoji stays whole.
  // Neither text grows with the system's font size.
  return (
    <View style={[styles.tag, style]}>
      <Text allowFontScaling={false} style={styles.text}>
        {DECEASED_STATUS_EMOJI}
      </Text>
      <Text numberOfLines={1} allowFontScaling={false} style={styles.text}>
        {deceasedStatusLabel(agentId)}
      </Text>
    </View>
  );
}

/**
 * `color` follows the spread so that it wins.
 */
const styles = StyleSheet.create({
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: Radius.pill,
    backgroundColor: inkBlackAlpha(0.08),
  },
  text: { ...createTextStyle('Tag'), color: inkBlackAlpha(0.6) },
});
