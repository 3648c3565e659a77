/*
 * Shows a step's preset avatars as a strip of cards that scrolls sideways, with an arrow towards
 * each end that has more to show. The scroll view reports its offset, its content's width and its
 * visible width into state, and from these three each render works out which arrows to draw and
 * how far a press may scroll. Pressing a card passes its asset address to onChange; the selected
 * look then comes back through the profile, not from any state kept here.
 */
import { Image } from 'expo-image';
import { useRef, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View, type ScrollViewInstance } from 'react-native';
import { selectedState } from '@/platform/screens/screenReader';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { ChevronLeftIcon, ChevronRightIcon, TickIcon } from '@/ui/icons/line';
import { SIDEWAYS } from '@/ui/lists/sideways';
import { cardShadow, Colors, inkBlackAlpha, Radius, Spacing } from '@/ui/tokens';
import { presetFieldOf, STEP_MARGIN, type StepProps } from './stepProps';

/** Two cards. */
const SCROLL_STEP = 230;
/** So near to an end, the strip counts as being there. */
const END_TOLERANCE = 8;

export function PresetAvatarStep({ step, profile, onChange }: StepProps) {
  const presets = step.presetAvatar?.presets ?? [];
  const strip = useRef<ScrollViewInstance>(null);
  const [offset, setOffset] = useState(0);
  const [contentWidth, setContentWidth] = useState(0);
  const [visibleWidth, setVisibleWidth] = useState(0);
  // Has to stay below the hooks: React needs the same hooks on each render, and the presets may be
  // there in one and gone in the next.
  if (presets.length === 0) return null;

  // Both widths are 0 until the first layout. Meanwhile the strip counts as being at its start but
  // not at its end, so just the forward arrow shows.
  const isMeasured = contentWidth > 0 && visibleWidth > 0;
  // Ten cards take 10 * 108 + 9 * 7 + 2 * 32 = 1207, so in a visible width of 390 the last offset
  // is 817. If all cards fit, it is 0, both ends count as reached and neither arrow is drawn.
  const lastOffset = Math.max(0, contentWidth - visibleWidth);
  const isAtStart = !isMeasured || offset <= END_TOLERANCE;
  // With a last offset of 817, the forward arrow goes away from 809 on.
  const isAtEnd = isMeasured && offset >= lastOffset - END_TOLERANCE;
  // Keeps the target within the strip: from 700 a step forward would lead to 930 and stops at 817,
  // and from 100 a step back stops at 0. It starts from the last reported offset, so a press
  // during the animation counts from where the strip is by then.
  const scrollBy = (distance: number) =>
    strip.current?.scrollTo({ x: Math.max(0, Math.min(offset + distance, lastOffset)), animated: true });

  return (
    <View style={styles.frame}>
      <ScrollView
        ref={strip}
        {...SIDEWAYS}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setOffset(nativeEvent.contentOffset.x)}
        onContentSizeChange={(width) => setContentWidth(width)}
        onLayout={({ nativeEvent }) => setVisibleWidth(nativeEvent.layout.width)}
        contentContainerStyle={styles.cards}
      >
        {presets.map(({ key, assetUrl, displayUrl }) => {
          // Compared by assetUrl, the address a press hands on, even where displayUrl is the one
          // drawn.
          const isSelected = profile.avatarUrl === assetUrl;
          return (
            <Pressable
              key={key}
              role="button"
              aria-label={`Avatar ${key}`}
              {...selectedState(isSelected)}
              onPress={() => onChange(presetFieldOf(step), assetUrl)}
              style={[styles.card, isSelected && styles.selected]}
            >
              <Image
                source={displayUrl || assetUrl}
                accessibilityLabel=""
                contentFit="contain"
                cachePolicy="disk"
                style={styles.picture}
              />
              {isSelected ? (
                <View style={styles.check}>
                  <TickIcon size={12} strokeWidth={3} color="#FFFFFF" />
                </View>
              ) : null}
            </Pressable>
          );
        })}
      </ScrollView>
      {isAtStart ? null : (
        <RoundButton
          label="Scroll backward"
          onPress={() => scrollBy(-SCROLL_STEP)}
          style={[styles.arrow, styles.backward]}
        >
          <ChevronLeftIcon size={20} color={Colors.text} />
        </RoundButton>
      )}
      {isAtEnd ? null : (
        <RoundButton
          label="Scroll forward"
          onPress={() => scrollBy(SCROLL_STEP)}
          style={[styles.arrow, styles.forward]}
        >
          <ChevronRightIcon size={20} color={Colors.text} />
        </RoundButton>
      )}
    </View>
  );
}

/**
 * The margin belongs to the scrolled content, so the first card starts in line with other steps'
 * controls while the cards still slide up to the screen's edges. The arrows lie over the strip,
 * and the frame centres them vertically.
 */
const styles = StyleSheet.create({
  frame: { justifyContent: 'center' },
  cards: { gap: 7, paddingHorizontal: STEP_MARGIN },
  card: {
    width: 108,
    height: 130,
    padding: Spacing.xs,
    borderRadius: Radius.card,
    backgroundColor: inkBlackAlpha(0.05),
  },
  selected: { backgroundColor: inkBlackAlpha(0.2) },
  picture: { flex: 1 },
  check: {
    position: 'absolute',
    top: Spacing.sm,
    left: Spacing.sm,
    padding: Spacing.xs,
    borderRadius: Radius.pill,
    backgroundColor: Colors.text,
  },
  arrow: { ...cardShadow, position: 'absolute', width: 40, height: 40, backgroundColor: '#FFFFFF' },
  backward: { left: Spacing.sm },
  forward: { right: Spacing.sm },
});
