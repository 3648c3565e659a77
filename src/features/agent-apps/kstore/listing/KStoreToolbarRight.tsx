/*
 * Shows a help button and, once it is pressed, a bottom sheet with a heading, two product cards
 * and a short list of steps. One boolean holds whether the sheet is open: the help button sets it,
 * and both the close button and the sheet's own onClose clear it. The content is fixed in the
 * code, with its words taken from the translations.
 */
import { Image } from 'expo-image';
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import bag from '@/assets/images/kstore/ic_wishlist_bag.png';
import bubble from '@/assets/images/kstore/ic_wishlist_chat.png';
import gift from '@/assets/images/kstore/ic_wishlist_gift.png';
import { useTranslation } from '@/i18n/i18n';
import { CloseButton } from '@/ui/buttons/CloseButton';
import { HelpIcon } from '@/ui/icons/line';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Radius, Spacing } from '@/ui/tokens';

/**
 * Order here is order on screen. Each key is also part of two translation keys: 'add' reads
 * kstore.about.steps.add.title and kstore.about.steps.add.body, so a new step needs both texts.
 * The const assertion keeps the keys literal, which lets the composed translation keys be literal
 * types too.
 */
const STEPS = [
  { key: 'add', icon: bag },
  { key: 'decide', icon: bubble },
  { key: 'receive', icon: gift },
] as const;

/** The help button, and the sheet that explains kStore. */
export function KStoreToolbarRight() {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  // Lives with this component, so the sheet is closed again after a remount.
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  return (
    <>
      <Pressable
        role="button"
        aria-label={t('kstore.accessibility.about')}
        hitSlop={10}
        onPress={() => setIsOpen(true)}
      >
        <HelpIcon size={20} color={Colors.text} />
      </Pressable>
      <BottomSheet visible={isOpen} label={t('kstore.accessibility.about')} dim={0.5} onClose={close}>
        <View style={[styles.row, styles.head]}>
          <View style={styles.words}>
            <Text role="heading" style={text.heading}>
              {t('kstore.about.title')}
            </Text>
            <Text style={text.bodyQuiet}>{t('kstore.about.subtitle')}</Text>
          </View>
          <CloseButton accessibilityLabel={t('accessibility.close')} onPress={close} />
        </View>
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
          <View style={styles.row}>
            <ProductTypeCard emoji="📮" label={t('kstore.about.products.postcard')} />
            <ProductTypeCard emoji="🎁" label={t('kstore.about.products.giftCard')} />
          </View>
          <View style={styles.divider} />
          <Text role="heading" style={text.title}>
            {t('kstore.about.whatCanYouDo')}
          </Text>
          {STEPS.map(({ key, icon }) => (
            <AboutStep
              key={key}
              icon={icon}
              title={t(`kstore.about.steps.${key}.title`)}
              body={t(`kstore.about.steps.${key}.body`)}
            />
          ))}
        </ScrollView>
      </BottomSheet>
    </>
  );
}

/**
 * The emoji is hidden from screen readers and does not grow with the user's font size, which keeps
 * it inside its 44-point line. The label carries the meaning, so it is read out and does scale.
 */
function ProductTypeCard({ emoji, label }: { emoji: string; label: string }) {
  const text = useTextStyles();
  return (
    <View style={styles.product}>
      <Text aria-hidden allowFontScaling={false} style={styles.emoji}>
        {emoji}
      </Text>
      <Text style={[text.captionStrong, styles.productName]}>{label}</Text>
    </View>
  );
}

/**
 * The icon is hidden from screen readers because title and body already say what the step is.
 */
function AboutStep({ icon, title, body }: { icon: typeof bag; title: string; body: string }) {
  const text = useTextStyles();
  return (
    <View style={styles.row}>
      <Image aria-hidden source={icon} contentFit="contain" style={styles.tile} />
      <View style={styles.words}>
        <Text style={text.bodyStrong}>{title}</Text>
        <Text style={text.captionQuiet}>{body}</Text>
      </View>
    </View>
  );
}

/**
 * The row style centres its children, which would leave the two product cards uneven when one
 * label wraps. Stretching each card overrides that, and flex 1 gives them equal widths.
 */
const styles = StyleSheet.create({
  head: { paddingTop: Spacing.xs },
  content: { gap: Spacing.lg, paddingTop: Spacing.lg, paddingBottom: Spacing.sm },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.md },
  words: { flex: 1, gap: 2 },
  divider: { height: StyleSheet.hairlineWidth, backgroundColor: Colors.divider },
  product: {
    flex: 1,
    alignSelf: 'stretch',
    alignItems: 'center',
    gap: Spacing.xs,
    paddingVertical: Spacing.md,
    paddingHorizontal: Spacing.xs,
    borderRadius: Radius.card,
    backgroundColor: Colors.cardBackground,
  },
  productName: { textAlign: 'center' },
  emoji: { fontSize: 32, lineHeight: 44 },
  tile: { width: 64, height: 64, borderRadius: Radius.card, backgroundColor: Colors.cardBackground },
});
