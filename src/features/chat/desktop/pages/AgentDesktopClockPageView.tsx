/*
 * Shows the date above a large clock drawn as SVG text. A timer reads the time each second, but
 * the state holds only the whole minute. The date and the digits both derive from that one number,
 * so they change together.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Defs, LinearGradient, Stop } from 'react-native-svg';
import { formatClockTime, MINUTE_MS } from '@/core/format/time';
import { useTranslation } from '@/i18n/i18n';
import { useSvgId } from '@/ui/surfaces/useSvgId';
import { CompatSvgText } from '@/ui/text/CompatSvgText';
import { useTextFace } from '@/ui/text/useTextFace';
import { fontFamilyForLatin, inkBlackAlpha } from '@/ui/tokens';
import { formatClockDate } from './clock';

const TICK_MS = 1000;
const DRAWING = { width: 362, height: 124 };
/**
 * In units of the viewBox, so the scale does not touch them. `x` is the drawing's middle and goes
 * with the `middle` anchor, which keeps times of different lengths centred.
 */
const DIGITS = {
  x: DRAWING.width / 2,
  y: 98,
  textAnchor: 'middle',
  fontSize: 108,
  fontFamily: fontFamilyForLatin('700'),
  letterSpacing: 2,
  androidFallback: 'vector',
} as const;

const currentMinute = () => Math.floor(Date.now() / MINUTE_MS);

export function AgentDesktopClockPageView({ width }: { width: number }) {
  const { language } = useTranslation().i18n;
  const face = useTextFace();
  const gradientId = useSvgId();
  const [minute, setMinute] = useState(currentMinute);
  // Ticks each second although the number changes once a minute: an interval of a minute could
  // start mid-minute and run late by most of one. Setting an equal number lets React skip the
  // update.
  useEffect(() => {
    const timer = setInterval(() => setMinute(currentMinute()), TICK_MS);
    return () => clearInterval(timer);
  }, []);

  // The start of the current minute, with the seconds cut off.
  const now = new Date(minute * MINUTE_MS);
  const time = formatClockTime(now);
  // Shrinks the drawing on a narrow page and never enlarges it: a width of 181 gives 0.5, and so a
  // drawing of 181 by 62.
  const scale = Math.min(1, width / DRAWING.width);
  return (
    <View style={styles.page}>
      <Text maxFontSizeMultiplier={1.2} style={[styles.date, face('500')]}>
        {formatClockDate(language, now)}
      </Text>
      <View accessible role="timer" aria-label={time}>
        <Svg
          width={DRAWING.width * scale}
          height={DRAWING.height * scale}
          viewBox={`0 0 ${DRAWING.width} ${DRAWING.height}`}
        >
          <Defs>
            <LinearGradient id={gradientId} x1={0} y1={0} x2={0} y2={1}>
              <Stop offset={0} stopColor="#202020" />
              <Stop offset={1} stopColor="#6B4C4C" />
            </LinearGradient>
          </Defs>
          <CompatSvgText {...DIGITS} fill="#B6B6B6">
            {time}
          </CompatSvgText>
          <CompatSvgText {...DIGITS} fill={`url(#${gradientId})`}>
            {time}
          </CompatSvgText>
        </Svg>
      </View>
    </View>
  );
}

/**
 * Touches pass through the page to what lies behind it.
 */
const styles = StyleSheet.create({
  page: { alignItems: 'center', paddingTop: 40, pointerEvents: 'none' },
  date: { fontSize: 20, lineHeight: 28, color: inkBlackAlpha(0.8), textAlign: 'center' },
});
