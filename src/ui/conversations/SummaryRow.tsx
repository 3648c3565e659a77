/*
 * Draws a row with the measures and text styles of `ChatRowView`, but with an icon on a coloured
 * disc for the picture and no time. It works nothing out itself: the caller supplies the texts,
 * the count and what screen readers hear.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View, type AccessibilityValue } from 'react-native';
import { UnreadBadge } from '../badges/UnreadBadge';
import { Radius } from '../tokens';
import { rowStyles, rowText } from './ChatRowView';

interface SummaryRowProps {
  icon: ReactNode;
  discColor: string;
  title: string;
  /** One line: a string or nested `Text`. */
  preview: ReactNode;
  unreadCount: number;
  /**
   * Passed separately because `preview` may be nested elements, from which no plain string can be
   * read.
   */
  accessibilityValue: AccessibilityValue;
  onPress: () => void;
}

/** A row among conversations that stands for many messages and leads to their list. */
export function SummaryRow(props: SummaryRowProps) {
  const { icon, discColor, title, preview, unreadCount, accessibilityValue, onPress } = props;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={title}
      accessibilityValue={accessibilityValue}
      onPress={onPress}
      style={({ pressed }) => [rowStyles.row, pressed && rowStyles.pressed]}
    >
      <View style={[rowStyles.iconColumn, styles.disc, { backgroundColor: discColor }]}>{icon}</View>
      <View style={rowStyles.content}>
        <Text {...rowText} style={rowStyles.name}>
          {title}
        </Text>
        <Text {...rowText} style={rowStyles.preview}>
          {preview}
        </Text>
      </View>
      <UnreadBadge count={unreadCount} height={16} style={rowStyles.unread} />
    </Pressable>
  );
}

/**
 * Rounds the square icon column into a disc; its colour is set inline, since it differs from
 * caller to caller.
 */
const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', borderRadius: Radius.pill },
});
