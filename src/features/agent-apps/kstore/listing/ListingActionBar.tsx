/*
 * Draws two equal buttons side by side: a buy button that is always disabled, with a badge on its
 * upper edge, and a wish button. The wish button's label, colour and availability all follow from
 * mode and isPending. Nothing is stored here, so after a press the caller has to pass in the new
 * mode.
 */
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { useTextFace } from '@/ui/text/useTextFace';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, pageHorizontalPadding, Radius, Spacing } from '@/ui/tokens';
import type { WishMode } from '../kstoreRules';

/**
 * 'off' shares its words with 'add' and differs only in being disabled. A mode added to WishMode
 * without an entry here fails the type check at the lookup.
 */
const LABELS = {
  add: 'kstore.actions.addToWishlist',
  off: 'kstore.actions.addToWishlist',
  remove: 'kstore.actions.removeFromWishlist',
  removed: 'kstore.actions.removedFromWishlist',
} as const;

interface ListingActionBarProps {
  mode: WishMode;
  /**
   * Locks the wish button in every mode and puts a spinner before its label.
   */
  isPending: boolean;
  /**
   * Carries no argument, so the caller decides from the mode whether a press adds or removes.
   */
  onPressWish: () => void;
}

/** Only agents buy; what the user can do here is wish. */
export function ListingActionBar({ mode, isPending, onPressWish }: ListingActionBarProps) {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  const face = useTextFace();
  // The larger of inset and Spacing.md becomes the bottom padding, so a device with an inset of 0
  // still gets a margin.
  const { bottom } = useSafeAreaInsets();
  // 'removed' keeps the removal wording for screen readers, although its button takes no press.
  const removes = mode === 'remove' || mode === 'removed';
  const isDisabled = isPending || mode === 'off' || mode === 'removed';
  return (
    <View style={[styles.bar, { paddingBottom: Math.max(bottom, Spacing.md) }]}>
      <View style={styles.half}>
        <Pressable role="button" disabled style={[styles.button, styles.disabled]}>
          <Text style={[text.bodyStrong, styles.label]}>{t('kstore.actions.buyNow')}</Text>
        </Pressable>
        <Text numberOfLines={1} allowFontScaling={false} style={[styles.badge, face('600')]}>
          {t('kstore.labels.onlyAgent')}
        </Text>
      </View>
      <View style={styles.half}>
        <Pressable
          role="button"
          aria-label={t(
            removes ? 'kstore.accessibility.removeFromWishlist' : 'kstore.accessibility.addToWishlist',
          )}
          aria-busy={isPending}
          disabled={isDisabled}
          onPress={onPressWish}
          style={({ pressed }) => [
            styles.button,
            removes && styles.removes,
            pressed && styles.pressed,
            isDisabled && styles.disabled,
          ]}
        >
          {isPending ? <ActivityIndicator size="small" color="#FFFFFF" /> : null}
          <Text style={[text.bodyStrong, styles.label]}>{t(LABELS[mode])}</Text>
        </Pressable>
      </View>
    </View>
  );
}

/**
 * In the wish button's style list disabled comes last, so its grey wins over the red of removes.
 * The badge is placed against half, 8 points above the button, and reaches into the bar's top
 * padding.
 */
const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    gap: Spacing.md,
    paddingTop: Spacing.lg,
    paddingHorizontal: pageHorizontalPadding,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: Colors.border,
  },
  half: { flex: 1 },
  button: {
    flexGrow: 1,
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: Spacing.md,
    borderRadius: Radius.pill,
    backgroundColor: Colors.text,
  },
  removes: { backgroundColor: Colors.error },
  pressed: { backgroundColor: '#1F1F1F' },
  disabled: { backgroundColor: '#C4C4C4' },
  label: { flexShrink: 1, color: '#FFFFFF', textAlign: 'center' },
  badge: {
    position: 'absolute',
    top: -8,
    left: 0,
    overflow: 'hidden',
    paddingHorizontal: Spacing.sm,
    paddingVertical: 2,
    borderRadius: 9,
    backgroundColor: Colors.text,
    color: '#FFFFFF',
    fontSize: 10,
    lineHeight: 14,
  },
});
