import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import { SvgXml } from 'react-native-svg';

const SIZE = 160;
/** Where the hill ends, from the top of the picture. */
const GROUND = 144;
const EYES_HEIGHT = 24;
const EYE_LEVEL = 96;
/** Closed eyes are lines. */
const CLOSED = 0.12;
const SLEEPING_DEPTH = 36;
const DAWN_WIDTH = 440;
/** What falls on the ground in front of the hill, as a share of the light's height. */
const FOREGROUND = 0.2;

/** The app's mark, asleep behind its hill at first: it rises, opens its eyes, and day breaks. */
export function WakingMark() {
  const risen = useSharedValue(0);
  const awake = useSharedValue(0);

  useEffect(() => {
    risen.set(withDelay(250, withTiming(1, { duration: 900, easing: Easing.out(Easing.cubic) })));
    awake.set(withDelay(900, withTiming(1, { duration: 320, easing: Easing.out(Easing.back(2)) })));
  }, [awake, risen]);

  const dawn = useAnimatedStyle(() => ({ opacity: risen.get() }));
  const head = useAnimatedStyle(() => ({ transform: [{ translateY: (1 - risen.get()) * SLEEPING_DEPTH }] }));
  const eyes = useAnimatedStyle(() => ({ transform: [{ scaleY: CLOSED + (1 - CLOSED) * awake.get() }] }));

  return (
    <View aria-hidden style={styles.mark}>
      <Animated.View style={[styles.dawn, dawn]}>
        <SvgXml xml={DAWN} width={DAWN_WIDTH} height={(DAWN_WIDTH / 2) * (1 + FOREGROUND)} />
      </Animated.View>
      <View style={styles.aboveGround}>
        <Animated.View style={head}>
          <SvgXml xml={HEAD} width={SIZE} height={GROUND} />
          <Animated.View style={[styles.eyes, eyes]}>
            <SvgXml xml={EYES} width={SIZE} height={EYES_HEIGHT} />
          </Animated.View>
        </Animated.View>
        <SvgXml xml={HILL} width={SIZE} height={GROUND} style={StyleSheet.absoluteFill} />
      </View>
    </View>
  );
}

const svg = (width: number, height: number, body: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${body}</svg>`;
/** A surface in two neighbouring tones; the names of gradients are shared by a whole web page. */
const surface = (name: string, light: string, dark: string, path: string) =>
  `<defs><linearGradient id="waking-${name}" x1="0" y1="0" x2=".55" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${dark}"/></linearGradient></defs><path transform="translate(80 115) scale(.52)" fill="url(#waking-${name})" d="${path}"/>`;

const HEAD = svg(
  SIZE,
  GROUND,
  surface('head', '#5A5A5A', '#2E2F36', 'M-99 30C-104-64-60-112 0-112C60-112 104-64 99 30Z') +
    surface(
      'leaves',
      '#D9B982',
      '#A67C43',
      'M-3-120C-5-156-32-178-72-174C-68-140-39-114-3-120ZM4-120C6-166 40-194 86-184C82-142 47-112 4-120Z',
    ),
);
const HILL = svg(
  SIZE,
  GROUND,
  surface(
    'hill',
    '#EFE4CB',
    '#C8A96E',
    'M-147 44C-108 8-58-6 0-6C58-6 108 8 147 44a7 7 0 0 1-5 12H-142a7 7 0 0 1-5-12Z',
  ),
);
const EYES = svg(
  SIZE,
  EYES_HEIGHT,
  '<g fill="#F8F2DC"><ellipse cx="66" cy="12" rx="6.8" ry="10.9"/><ellipse cx="94" cy="12" rx="6.8" ry="10.9"/></g>',
);
/** Half a disc of light, and below the horizon the same one lying flat, so that no edge shows between them. */
const light = (name: string, height: number) =>
  `<radialGradient id="waking-${name}" gradientUnits="userSpaceOnUse" cx="0" cy="0" r="50" gradientTransform="translate(50 50) scale(1 ${height})"><stop stop-color="#F1D798"/><stop offset=".45" stop-color="#F7E7BD" stop-opacity=".6"/><stop offset="1" stop-color="#FAFAFA" stop-opacity="0"/></radialGradient>`;
const DAWN = svg(
  100,
  50 * (1 + FOREGROUND),
  `<defs>${light('sky', 1)}${light('ground', FOREGROUND)}</defs><path fill="url(#waking-sky)" d="M0 0H100V50H0Z"/><path fill="url(#waking-ground)" d="M0 50H100V${50 * (1 + FOREGROUND)}H0Z"/>`,
);

const styles = StyleSheet.create({
  mark: { width: SIZE, height: SIZE },
  dawn: { position: 'absolute', top: GROUND - DAWN_WIDTH / 2, left: (SIZE - DAWN_WIDTH) / 2 },
  aboveGround: { height: GROUND, overflow: 'hidden' },
  eyes: { position: 'absolute', top: EYE_LEVEL - EYES_HEIGHT / 2 },
});
