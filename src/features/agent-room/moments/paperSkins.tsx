/*
 * Draws the two paper looks of a moment that has words but no picture to show. Each lays out its
 * own background and time, then leaves the text and the pills to `Writing`, which fills the paper.
 * The papers keep their proportions whatever the text, so long words scroll while the footer stays
 * in place below them.
 */
import { Image } from 'expo-image';
import { useLayoutEffect, useRef } from 'react';
import { ScrollView, StyleSheet, Text, View, type ScrollViewInstance, type ViewStyle } from 'react-native';
import ginghamPicture from '@/assets/images/room/img_moment_gingham_bg.png';
import kraftTexture from '@/assets/images/room/img_moment_kraft_texture.png';
import type { HeartbeatLog } from '@/core/records/rooms';
import { KraftBow } from '@/ui/icons/roomOrnaments';
import { inkBlackAlpha, WarmParchment } from '@/ui/tokens';
import { Mono, RoomColors } from '../roomLook';
import { MomentBody, MomentWords, TimeCaption, type MomentProps } from './momentParts';
import { hasPills, MomentPills } from './MomentPills';

/** A tag of brown paper on a ribbon. */
export function KraftMoment({ log, time }: MomentProps) {
  // The bow is a sibling of the paper and not its child: it reaches 10 above the edge, and the
  // paper's hidden overflow would cut it off there.
  return (
    <View style={kraft.column}>
      {time ? (
        <View style={kraft.timePill}>
          <Text allowFontScaling={false} style={kraft.time}>
            {time}
          </Text>
        </View>
      ) : null}
      <View>
        <View style={kraft.paper}>
          <Image source={kraftTexture} accessibilityLabel="" contentFit="cover" style={kraft.texture} />
          <Writing log={log} color="#6E4A36" padding={kraft.words} footer={kraft.footer} />
          <View style={kraft.seal} />
        </View>
        <View style={kraft.bow}>
          <KraftBow />
        </View>
      </View>
    </View>
  );
}

/** A note on a checked cloth. */
export function GinghamMoment({ log, time }: MomentProps) {
  // The caption stays outside the frame, so it is neither turned nor clipped with the cloth.
  return (
    <View>
      <TimeCaption time={time} />
      <View style={gingham.frame}>
        <Image
          source={ginghamPicture}
          accessibilityLabel=""
          contentFit="fill"
          style={StyleSheet.absoluteFill}
        />
        <View style={gingham.paper}>
          <Writing log={log} color={RoomColors.textPrimary} padding={gingham.words} footer={gingham.footer} />
        </View>
      </View>
    </View>
  );
}

/**
 * `padding` goes on the content and scrolls with the words; `footer` styles the part outside the
 * scroller, which doesn't move.
 */
interface WritingProps {
  log: HeartbeatLog;
  color: string;
  padding: ViewStyle;
  footer: ViewStyle;
}

/** A paper has a fixed size, so its letters keep theirs and long words scroll on it. */
function Writing({ log, color, padding, footer }: WritingProps) {
  const scroller = useRef<ScrollViewInstance>(null);
  // Kept in a ref because it changes while the finger moves and nothing drawn depends on it. It
  // spares cards that were never scrolled a call when they are recycled.
  const isScrolled = useRef(false);

  // A recycled card would show the next moment as far scrolled as the last. A key would build its views anew.
  useLayoutEffect(() => {
    // A layout effect runs before the new moment is painted, and without animation the jump to the
    // top isn't seen.
    if (isScrolled.current) scroller.current?.scrollTo({ y: 0, animated: false });
  }, [log.id]);

  return (
    <>
      <ScrollView
        ref={scroller}
        onScroll={({ nativeEvent }) => {
          isScrolled.current = nativeEvent.contentOffset.y !== 0;
        }}
        scrollEventThrottle={16}
        nestedScrollEnabled
        // Words that fit leave the drag to the list.
        alwaysBounceVertical={false}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.middle, padding]}
      >
        <MomentBody log={log} style={styles.words}>
          <MomentWords
            log={log}
            allowFontScaling={false}
            titleStyle={[styles.title, { color }]}
            descriptionStyle={[styles.description, { color }]}
          />
        </MomentBody>
      </ScrollView>
      {hasPills(log) ? (
        <View style={footer}>
          <View style={styles.rule} />
          <MomentPills log={log} />
        </View>
      ) : null}
    </>
  );
}

/**
 * `flexGrow` stretches the content to the height of the scroller, so short words sit in the
 * middle. Without it they would stick to the top. Longer words outgrow it and scroll.
 */
const styles = StyleSheet.create({
  middle: { flexGrow: 1, justifyContent: 'center' },
  words: { gap: 4 },
  title: { fontFamily: Mono.medium, fontSize: 12, lineHeight: 18 },
  description: { fontFamily: Mono.regular, fontSize: 12, lineHeight: 18 },
  rule: { height: StyleSheet.hairlineWidth, backgroundColor: inkBlackAlpha(0.2) },
});

/**
 * At a width of 320 the paper is about 223 high. The seal ends at 42 from the top, and the 72 of
 * padding starts the words below it. The seal and the bow let touches through, so they don't block
 * scrolling or a press on the words.
 */
const kraft = StyleSheet.create({
  column: { gap: 8 },
  timePill: {
    alignSelf: 'flex-start',
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 18,
    backgroundColor: '#F7F7F7',
  },
  time: { fontFamily: Mono.light, fontSize: 10, lineHeight: 14, color: '#000000' },
  paper: {
    width: '100%',
    aspectRatio: 1.432,
    borderRadius: 16,
    overflow: 'hidden',
    backgroundColor: '#E7DCC2',
  },
  texture: { ...StyleSheet.absoluteFill, opacity: 0.59 },
  words: { paddingTop: 72, paddingBottom: 8, paddingHorizontal: 16 },
  footer: { gap: 12, paddingTop: 10, paddingBottom: 14, paddingHorizontal: 16 },
  seal: {
    position: 'absolute',
    top: 24,
    left: '50%',
    marginLeft: -17,
    width: 18,
    height: 18,
    borderRadius: 9,
    backgroundColor: WarmParchment,
    boxShadow: '0 1px 2px rgba(0, 0, 0, 0.15)',
    pointerEvents: 'none',
  },
  bow: { position: 'absolute', top: -10, left: 0, right: 0, alignItems: 'center', pointerEvents: 'none' },
});

/**
 * At a width of 370 the cloth is 360 high, and turned by 5 degrees it spans about 391. That is
 * some 15.4 more at the top and at the bottom, which the margin of 4.2% of the width, about 15.5,
 * just covers. A change to the tilt or the proportions needs a new margin. The paper's insets are
 * percentages too, so it keeps its place on the picture at any width.
 */
const gingham = StyleSheet.create({
  frame: {
    width: '100%',
    aspectRatio: 37 / 36,
    // Room for the corners that the tilt lifts, which the rows above and below would cover.
    marginVertical: '4.2%',
    borderRadius: 4,
    overflow: 'hidden',
    transform: [{ rotate: '-5deg' }],
  },
  paper: { position: 'absolute', left: '13%', right: '15%', top: '30%', bottom: '20%' },
  words: { paddingTop: 6, paddingBottom: 4, paddingHorizontal: 8 },
  footer: { gap: 8, paddingTop: 8, paddingBottom: 6, paddingHorizontal: 8 },
});
