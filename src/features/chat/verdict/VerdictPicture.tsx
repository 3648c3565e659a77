/*
 * Draws the verdict card in its own units, 320 by 480, and scales it as a whole with a transform,
 * so the slots never have to be worked out again for another size. The rules choose the look and
 * the words from the data; the code here only places them over the background. The layers matter:
 * the outer view takes up the scaled room, the next one scales and casts the shadow, and the
 * innermost is the card that a capture takes.
 */
import type { Ref } from 'react';
import { StyleSheet, Text, View, type TextProps } from 'react-native';
import denied from '@/assets/images/oracleGate/oracle_verdict_denied_bg.png';
import brass from '@/assets/images/oracleGate/oracle_verdict_r_bg.png';
import steel from '@/assets/images/oracleGate/oracle_verdict_sr_bg.png';
import gold from '@/assets/images/oracleGate/oracle_verdict_ssr_bg.png';
import type { OracleVerdictData } from '@/core/records/chat';
import { useTranslation } from '@/i18n/i18n';
import { CapturableImage } from '@/platform/media/CapturableImage';
import type { CapturableView } from '@/platform/media/viewCapture';
import { FittedText } from '@/platform/text/FittedText';
import { wordmarkTitle } from '@/ui/headers/wordmarkTitle';
import { useTextFace } from '@/ui/text/useTextFace';
import { inkBlackAlpha, quietInk } from '@/ui/tokens';
import { VERDICT_CARD, verdictLookOf, verdictTextsOf } from './verdictRules';

/**
 * Black at 0.8, so a little of the background shows through the letters.
 */
const INK = inkBlackAlpha(0.8);
const RADIUS = 24;
/**
 * Each look needs an entry with all five fields, because the card reads them without a fallback.
 * The keys are exactly the results of `verdictLookOf`: a new tier has to be added in both places.
 */
const LOOKS = {
  R: { background: brass, title: INK, signature: '#FFA42E', tag: '#E55050', description: INK },
  SR: { background: steel, title: '#6DDBFF', signature: '#51B9FF', tag: '#BAC2F5', description: '#80BCFF' },
  SSR: { background: gold, title: INK, signature: INK, tag: '#B77C44', description: INK },
  denied: { background: denied, title: '#000000', signature: quietInk, tag: INK, description: quietInk },
} as const;

interface VerdictPictureProps {
  data: OracleVerdictData;
  /**
   * At 1 the card takes 320 by 480 of the layout, at 1.25 it takes 400 by 600.
   */
  scale: number;
  /** Gets the card at its own size, whatever the scale. */
  captureRef?: Ref<CapturableView>;
}

/** The verdict's texts in their slots on the picture of its tier. */
export function VerdictPicture({ data, scale, captureRef }: VerdictPictureProps) {
  const { t } = useTranslation('common');
  const face = useTextFace();
  const look = LOOKS[verdictLookOf(data)];
  // The tag has a slot of its own only on a passed card. On a denied one it appears just inside
  // the default description, when no reason came with the data.
  const texts = verdictTextsOf(data, t);
  const plain = face('400');
  // A transform changes what is drawn, not the room it takes in the layout. Without this size on
  // the outer view, its neighbours would be placed as if the card were still 320 by 480.
  const room = { width: VERDICT_CARD.width * scale, height: VERDICT_CARD.height * scale };

  return (
    <View style={room}>
      <View style={[styles.scaled, { transform: [{ scale }] }]}>
        <View ref={captureRef} collapsable={false} style={styles.card}>
          <CapturableImage source={look.background} contentFit="fill" style={StyleSheet.absoluteFill} />
          <Fitted minimumFontScale={0.7} style={[styles.title, { color: look.title }]}>
            {texts.title}
          </Fitted>
          <Fitted minimumFontScale={0.75} style={[styles.subtitle, face('600')]}>
            {texts.subtitle}
          </Fitted>
          <View style={[styles.column, styles.salutation]}>
            <Fixed style={[styles.dear, plain]}>{t('oracleGate.verdict.dear')}</Fixed>
            <Fitted style={[styles.signature, { color: look.signature }]}>{texts.signature}</Fitted>
          </View>
          {data.passed ? (
            <>
              <Fixed style={[styles.column, styles.prefix, plain]}>
                {t('oracleGate.verdict.success.reasonPrefix')}
              </Fixed>
              <Fitted numberOfLines={2} style={[styles.column, styles.tag, { color: look.tag }]}>
                {texts.tag}
              </Fitted>
              <Fitted
                numberOfLines={2}
                style={[styles.column, styles.grant, plain, { color: look.description }]}
              >
                {texts.description}
              </Fitted>
            </>
          ) : (
            <View style={[styles.column, styles.denial]}>
              <Fitted
                numberOfLines={6}
                minimumFontScale={0.7}
                style={[styles.small, plain, { color: look.description }]}
              >
                {texts.description}
              </Fitted>
              <Fitted style={[styles.small, plain]}>{t('oracleGate.verdict.denied.retryLine')}</Fitted>
            </View>
          )}
          <View style={[styles.column, styles.numberRow]}>
            <Fixed style={[styles.label, plain]}>{texts.numberLabel}</Fixed>
            <Fitted style={styles.number}>{texts.number}</Fitted>
          </View>
          <View style={styles.footer}>
            <View style={styles.invitation}>
              <Fitted style={styles.footerTitle}>{t('oracleGate.verdict.footerTitle')}</Fitted>
              <Fitted style={[styles.label, plain]}>{t('oracleGate.verdict.footerSubtitle')}</Fitted>
            </View>
            <QrSlot url={data.appQrCodeImageUrl} isGranted={data.passed} />
          </View>
        </View>
      </View>
    </View>
  );
}

// The slots are part of the picture, and don't grow with the system's font size.
const Fixed = (props: TextProps) => <Text allowFontScaling={false} {...props} />;
/**
 * For texts whose length isn't known beforehand, from the data or a translation: they shrink to
 * their slot rather than run into the next one.
 */
const Fitted = (props: TextProps) => <FittedText allowFontScaling={false} {...props} />;

/**
 * A url puts its picture on a white square, whether the verdict passed or not. Without one, a
 * passed verdict keeps the white square empty and a denied one gets a grey, rounded square
 * instead. An empty url counts as none.
 */
function QrSlot({ url, isGranted }: { url: string | null | undefined; isGranted: boolean }) {
  return (
    <View style={isGranted || url ? styles.qr : styles.noQr}>
      {url ? <CapturableImage source={url} contentFit="cover" cachePolicy="disk" style={styles.qr} /> : null}
    </View>
  );
}

const black = { fontFamily: 'Inter_900Black', fontWeight: '900' } as const;
/**
 * Leaves 320 - 2 * 12 = 296 for a centred line over the whole card.
 */
const across = { position: 'absolute', left: 12, right: 12, textAlign: 'center' } as const;

/**
 * All places are in the card's own units and belong to the background pictures, so they change
 * only together with these. The column ends at 138 + 166 = 304 and the footer at 16 + 288 = 304,
 * which leaves both 16 from the right edge. The origin at the top left keeps a scaled card in its
 * room: scaled by 1.25 around its middle, it would begin 40 too far left and 60 too high. The
 * shadow sits on the outer of the two rounded views, as the inner one clips its contents.
 */
const styles = StyleSheet.create({
  scaled: {
    ...VERDICT_CARD,
    position: 'absolute',
    transformOrigin: 'top left',
    borderRadius: RADIUS,
    boxShadow: '0 2px 10px rgba(0, 0, 0, 0.1)',
  },
  card: { ...VERDICT_CARD, overflow: 'hidden', borderRadius: RADIUS },
  title: { ...wordmarkTitle, ...across, top: 63, fontSize: 28, lineHeight: 32 },
  subtitle: { ...across, top: 95, fontSize: 14, lineHeight: 18, color: INK },
  column: { position: 'absolute', left: 138, width: 166 },
  salutation: { top: 138, flexDirection: 'row', alignItems: 'center', gap: 10 },
  dear: { fontSize: 14, lineHeight: 22, color: INK },
  signature: { flex: 1, fontFamily: 'OoohBaby_400Regular', fontSize: 32, lineHeight: 40 },
  prefix: { top: 193, fontSize: 13, lineHeight: 16, color: INK },
  tag: { ...black, top: 228, fontSize: 24, lineHeight: 28 },
  grant: { top: 299, fontSize: 13, lineHeight: 16 },
  denial: { top: 200, gap: 16 },
  small: { fontSize: 12, lineHeight: 16, color: quietInk },
  numberRow: { top: 333, flexDirection: 'row', alignItems: 'center', gap: 6 },
  label: { fontSize: 12, lineHeight: 22, color: quietInk },
  number: { ...black, flex: 1, fontSize: 24, lineHeight: 32, color: INK, textAlign: 'right' },
  footer: {
    position: 'absolute',
    left: 16,
    top: 413,
    width: 288,
    height: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
  },
  invitation: { flex: 1, gap: 3 },
  footerTitle: { ...black, fontSize: 14, lineHeight: 18, color: INK },
  qr: { width: 49, height: 49, backgroundColor: '#FFFFFF' },
  noQr: { width: 48, height: 48, borderRadius: 7, backgroundColor: '#D9D9D9' },
});
