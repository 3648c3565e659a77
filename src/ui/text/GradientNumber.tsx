import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Defs, RadialGradient, Stop } from 'react-native-svg';
import { useFormats } from '@/core/format/useFormats';
import { useSvgId } from '../surfaces/useSvgId';
import { InkBlack } from '../tokens';
import { CompatSvgText, shouldUseNativeTextFallback } from './CompatSvgText';

const FACE = 'NotoSansSC_900Black';
const SHEEN = [
  [0, 'rgb(63,63,63)'],
  [0.125, 'rgb(81,84,87)'],
  [0.25, 'rgb(99,105,111)'],
  [0.5, 'rgb(135,147,159)'],
  [0.75, 'rgb(172,189,207)'],
  [1, 'rgb(208,232,255)'],
] as const;

interface GradientNumberProps {
  /** A string, such as a signed number, is shown as it is. */
  value: number | string;
  /** Never draws the sheen, which has to be measured first: too late for the recycled rows of a list. */
  isPlain?: boolean;
  fontSize?: number;
  /** How many have room at this size. A longer number is set smaller, so that no digit is cut off. */
  fittingCharacters?: number;
  letterSpacing?: number;
}

/** A large number with a cool sheen; plain ink on Android. */
export function GradientNumber({
  value,
  isPlain = false,
  fontSize: fullFontSize = 24,
  fittingCharacters = Infinity,
  letterSpacing = 0.3,
}: GradientNumberProps) {
  const id = useSvgId();
  const [size, setSize] = useState({ width: 0, height: 0 });
  const { formatNumber } = useFormats();
  const text = typeof value === 'string' ? value : formatNumber(value);
  const fontSize = fullFontSize * Math.min(1, fittingCharacters / text.length);
  const lineHeight = Math.round(fontSize * 13.33) / 10;
  const face = { fontFamily: FACE, fontSize, letterSpacing };

  if (isPlain || shouldUseNativeTextFallback) {
    return (
      <Text numberOfLines={1} allowFontScaling={false} style={[face, { lineHeight, color: InkBlack }]}>
        {text}
      </Text>
    );
  }

  const at = { x: 0, y: 0.5 * size.height + 0.3 * fontSize, ...face };
  return (
    <View accessible role="img" accessibilityLabel={text}>
      <Text
        numberOfLines={1}
        allowFontScaling={false}
        aria-hidden
        onLayout={({ nativeEvent: { layout } }) => setSize({ width: layout.width, height: layout.height })}
        style={[face, styles.measure, { lineHeight }]}
      >
        {text}
      </Text>
      {size.width > 0 ? (
        <Svg width={Math.ceil(size.width)} height={Math.ceil(size.height)} style={styles.drawing}>
          <Defs>
            <RadialGradient
              id={id}
              gradientUnits="userSpaceOnUse"
              cx={0.88 * size.width}
              cy={0.5 * size.height}
              r={0.5 * size.width}
            >
              {SHEEN.map(([offset, color]) => (
                <Stop key={offset} offset={offset} stopColor={color} stopOpacity={0.4} />
              ))}
            </RadialGradient>
          </Defs>
          <CompatSvgText {...at} fill={InkBlack}>
            {text}
          </CompatSvgText>
          <CompatSvgText {...at} fill={`url(#${id})`}>
            {text}
          </CompatSvgText>
        </Svg>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  measure: { alignSelf: 'flex-start', color: 'transparent' },
  drawing: { position: 'absolute', top: 0, left: 0, pointerEvents: 'none' },
});
