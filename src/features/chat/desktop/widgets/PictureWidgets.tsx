/*
 * Draws two square widgets: a count of days over a calendar picture, and a token balance over a
 * wallet picture. Both pass their text as children to PictureWidget, which handles the press, cuts
 * the picture to rounded corners and speaks the label with the figure. Fixed margins place the
 * text, and font scaling is off, so it stays on its spot of the picture whatever text size the
 * user has set.
 */
import { ImageBackground } from 'expo-image';
import type { ReactNode } from 'react';
import { Platform, Pressable, StyleSheet, Text, View } from 'react-native';
import calendarPicture from '@/assets/images/desktop/calendar_page.png';
import walletPicture from '@/assets/images/tokens/wallet_square.png';
import { useTranslation } from '@/i18n/i18n';
import { FittedText } from '@/platform/text/FittedText';
import { spokenValue } from '@/ui/text/spokenValue';
import { useTextFace } from '@/ui/text/useTextFace';
import { fontFamilyForLatin } from '@/ui/tokens';
import { WIDGET_SIZE } from '../desktopGeometry';

/**
 * A null count is neither drawn nor spoken, while the unit and the line below it stay. A count of
 * 0 is a real value and shows, hence the test against null rather than for a truthy number.
 */
export function AgentDesktopCakeDayWidgetView(props: { aliveDayCount: number | null; onPress: () => void }) {
  const { t } = useTranslation('chat');
  const face = useTextFace();
  // The unit's translation needs a number to choose its plural form, so null passes as 0 there.
  // The digits may shrink to 0.4 of their size of 68, about 27, to stay within their maxWidth.
  return (
    <PictureWidget
      label={t('chat.desktop.accessibility.openCakeDay')}
      figure={props.aliveDayCount?.toString()}
      picture={calendarPicture}
      radius={28}
      onPress={props.onPress}
    >
      <View style={styles.countRow}>
        {props.aliveDayCount === null ? null : (
          <FittedText minimumFontScale={0.4} allowFontScaling={false} style={styles.count}>
            {props.aliveDayCount}
          </FittedText>
        )}
        <Text allowFontScaling={false} style={styles.unit}>
          {t('chat.desktop.widgets.cakeDay.dayUnit', { count: props.aliveDayCount ?? 0 })}
        </Text>
      </View>
      <Text numberOfLines={1} allowFontScaling={false} style={[styles.anniversary, face('500')]}>
        {t('chat.desktop.widgets.cakeDay.anniversary')}
      </Text>
    </PictureWidget>
  );
}

export function AgentDesktopWalletWidgetView({ balance, onPress }: { balance: number; onPress: () => void }) {
  const { t } = useTranslation('chat');
  // Rounds down, so that the figure never exceeds the balance, and lifts a negative one to 0:
  // 1234.9 reads 1,234 in an English locale, and -5 reads 0.
  const figure = Math.max(0, Math.floor(balance)).toLocaleString();
  // A balance too long for its line is cut on the screen, but the button still gets the whole
  // figure to speak.
  return (
    <PictureWidget
      label={t('chat.desktop.accessibility.openAgentWallet')}
      figure={figure}
      picture={walletPicture}
      radius={27}
      onPress={onPress}
    >
      <Text allowFontScaling={false} style={styles.token}>
        Token
      </Text>
      <Text numberOfLines={1} allowFontScaling={false} style={styles.balance}>
        {figure}
      </Text>
    </PictureWidget>
  );
}

interface PictureWidgetProps {
  label: string;
  /** What screen readers say after the label. */
  figure?: string;
  /**
   * The type of one image import serves for both pictures.
   */
  picture: typeof walletPicture;
  radius: number;
  onPress: () => void;
  children: ReactNode;
}

function PictureWidget({ label, figure, picture, radius, onPress, children }: PictureWidgetProps) {
  // The card's hidden overflow is what cuts the picture to the radius. The picture's own label is
  // empty because the button already names the widget.
  return (
    <Pressable
      role="button"
      aria-label={label}
      accessibilityValue={spokenValue(figure)}
      onPress={onPress}
      style={[styles.card, { borderRadius: radius }]}
    >
      <ImageBackground accessibilityLabel="" source={picture} style={styles.card}>
        {children}
      </ImageBackground>
    </Pressable>
  );
}

const calendarInk = '#181819';
const walletInk = '#414141';
/**
 * `as const` keeps 'italic' a literal, as a text style requires; a plain string would not compile.
 */
const italicSerif = {
  color: calendarInk,
  fontFamily: Platform.select({ ios: 'Times New Roman', default: 'serif' }),
  fontStyle: 'italic',
} as const;

/**
 * The count row is as high as the digits' line, 76, and aligns its texts at the bottom; the unit's
 * bottom margin of 11 lifts the small text towards the foot of the digits.
 */
const styles = StyleSheet.create({
  card: { width: WIDGET_SIZE, height: WIDGET_SIZE, overflow: 'hidden' },
  countRow: {
    marginTop: 42,
    height: 76,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'center',
  },
  count: {
    ...italicSerif,
    ...Platform.select({
      // When Android makes a text fit, it counts the padding as room for the digits.
      android: { maxWidth: 110, marginHorizontal: 4 },
      // The padding keeps the slant of the last digit from being cut.
      default: { maxWidth: 118, paddingHorizontal: 4 },
    }),
    fontSize: 68,
    lineHeight: 76,
    fontWeight: '700',
  },
  unit: { ...italicSerif, marginBottom: 11, fontSize: 14, lineHeight: 18 },
  anniversary: { marginTop: 9, color: calendarInk, fontSize: 16, lineHeight: 20, textAlign: 'center' },
  token: {
    marginTop: 94,
    marginHorizontal: 19,
    color: walletInk,
    fontSize: 12,
    lineHeight: 17,
    fontFamily: fontFamilyForLatin('400'),
  },
  balance: {
    marginHorizontal: 19,
    color: walletInk,
    fontSize: 23,
    lineHeight: 30,
    fontFamily: 'Inter_900Black',
  },
});
