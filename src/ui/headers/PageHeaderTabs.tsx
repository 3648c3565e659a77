/*
 * Turns a list of segments into a row of titles, either fitted to the page or scrolling sideways.
 * It holds no selection of its own: the caller marks the active segment and changes it in
 * `onPress`. A segment with `onPress` becomes a button, one without it a plain heading.
 */
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { selectedState } from '@/platform/screens/screenReader';
import { UnreadBadge } from '../badges/UnreadBadge';
import { SIDEWAYS } from '../lists/sideways';
import { inkBlackAlpha, pageHorizontalPadding } from '../tokens';
import { wordmarkTitle } from './wordmarkTitle';

export interface PageHeaderSegment {
  key: string;
  label: string;
  isActive: boolean;
  onPress?: () => void;
  /**
   * Takes effect only together with `onPress`, as a plain title isn't given it.
   */
  testID?: string;
  /**
   * Shown only while the segment is inactive.
   */
  unreadCount?: number;
}

/** The large titles at the top of a page, one of which is selected. */
export function PageHeaderTabs({
  segments,
  scrollable = false,
}: {
  segments: readonly PageHeaderSegment[];
  scrollable?: boolean;
}) {
  // `key` is taken out of the spread because React keeps it for itself and doesn't hand it to the
  // component.
  const row = segments.map(({ key, ...segment }) => <Segment key={key} {...segment} />);
  // Capped at the parent's width, the segments shrink and their one-line labels are cut short. In
  // the scroll view the row may grow past the edge instead.
  if (!scrollable) return <View style={[styles.row, styles.fitted]}>{row}</View>;
  return (
    <ScrollView {...SIDEWAYS} contentContainerStyle={[styles.row, { paddingRight: pageHorizontalPadding }]}>
      {row}
    </ScrollView>
  );
}

/** The titles are large already, and several share one line. */
const MAX_FONT_SCALE = 1.2;

function Segment({ label, isActive, onPress, testID, unreadCount = 0 }: Omit<PageHeaderSegment, 'key'>) {
  const content = (
    <>
      <Text
        // A segment without `onPress` is the page's title.
        accessibilityRole={onPress ? undefined : 'header'}
        numberOfLines={1}
        maxFontSizeMultiplier={MAX_FONT_SCALE}
        style={[styles.label, isActive ? wordmarkTitle : styles.inactive]}
      >
        {label}
      </Text>
      {isActive ? null : <UnreadBadge count={unreadCount} height={16} style={styles.badge} />}
    </>
  );
  if (!onPress) return <View style={styles.segment}>{content}</View>;
  return (
    <Pressable
      accessibilityRole="button"
      {...selectedState(isActive)}
      hitSlop={8}
      onPress={onPress}
      testID={testID}
      style={styles.segment}
    >
      {content}
    </Pressable>
  );
}

/**
 * Items align at their bottom edges, but the active title's line is 34 high and an inactive one's
 * 22. The margins of 2 and 3 lift the small label and its badge off that edge, towards the large
 * text.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 12 },
  fitted: { maxWidth: '100%' },
  segment: { flexShrink: 1, flexDirection: 'row', alignItems: 'flex-end', gap: 6 },
  label: { flexShrink: 1 },
  inactive: {
    color: inkBlackAlpha(0.3),
    fontFamily: 'Inter_400Regular',
    fontSize: 16,
    fontWeight: '400',
    lineHeight: 22,
    marginBottom: 2,
  },
  badge: { paddingHorizontal: 5, marginBottom: 3 },
});
