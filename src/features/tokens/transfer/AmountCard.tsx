/*
 * Draws the card in which the user types how many tokens to send and presses the button that sends
 * them. It keeps no state: the text comes in as `amount`, an edit goes out through
 * `onAmountChange`, and the next render shows whatever the parent made of it. The error, the
 * button's two flags and the balance come from the parent too, so apart from the length, the
 * limits on an amount are set elsewhere. `revives` changes the wording of the button and nothing
 * else.
 */
import { Pressable, StyleSheet, Text, TextInput, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import { useTranslation } from '@/i18n/i18n';
import { SpokenText } from '@/ui/text/SpokenText';
import { useTextFace } from '@/ui/text/useTextFace';
import {
  Colors,
  fontFamilyForLatin,
  inkBlackAlpha,
  noFocusFrame,
  quietInk,
  Radius,
  Spacing,
  Typography,
} from '@/ui/tokens';

/**
 * Caps typing at 999,999,999. Even in millionths, the unit in which `sendTransfer` compares
 * balances, that is just under 10^15, which a JavaScript number still holds exactly.
 */
const MAX_DIGITS = 9;

export interface AmountForm {
  /**
   * The raw text of the field, not a number: it may be empty or not a valid amount yet.
   */
  amount: string;
  amountError: string | null;
  /**
   * Alone decides whether the button can be pressed. `submitting` doesn't disable it, so this has
   * to be false during a submission if a second press is to be held back.
   */
  canSubmit: boolean;
  /**
   * Marks the button busy and swaps its visible text; the label for screen readers stays that of
   * `submit`.
   */
  submitting: boolean;
  onAmountChange: (text: string) => void;
  onSubmit: () => void;
}

/** The amount field, what is wrong with it, and the button that sends it. */
export function AmountCard(props: AmountForm & { balance: number; revives: boolean }) {
  const { amount, amountError, canSubmit, submitting, onAmountChange, onSubmit, balance, revives } = props;
  const { t } = useTranslation('wallet');
  const { formatNumber } = useFormats();
  const face = useTextFace();
  // A prefix for translation keys: with `revives` the button reads `tokenTransfer.revive.submit`,
  // otherwise `tokenTransfer.submit`. Both branches therefore need a `submit` and a `submitting`
  // text.
  const mode = revives ? 'tokenTransfer.revive' : 'tokenTransfer';
  return (
    <View style={styles.card}>
      <Text style={[styles.title, face('500')]}>{t('tokenTransfer.amountLabel')}</Text>
      <View style={styles.row}>
        <Text style={styles.unit}>Token</Text>
        <TextInput
          accessibilityLabel={t('tokenTransfer.amountLabel')}
          placeholder={t('tokenTransfer.amountPlaceholder')}
          placeholderTextColor={inkBlackAlpha(0.2)}
          maxFontSizeMultiplier={1.2}
          keyboardType="number-pad"
          returnKeyType="done"
          // An iPhone's number pad has no such key. The button over it is in English unless it is named.
          inputAccessoryViewButtonLabel={t('common:buttons.done')}
          maxLength={MAX_DIGITS}
          value={amount}
          onChangeText={onAmountChange}
          style={styles.input}
        />
      </View>
      <View style={styles.divider} />
      <SpokenText numberOfLines={2} style={[styles.error, face('400')]}>
        {amountError}
      </SpokenText>
      <View style={styles.row}>
        <Text style={[styles.balance, face('400')]}>
          {t('tokenTransfer.availableBalance', { balance: formatNumber(balance) })}
        </Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t(`${mode}.submit`)}
          aria-busy={submitting}
          disabled={!canSubmit}
          onPress={onSubmit}
          style={({ pressed }) => [styles.submit, !canSubmit && styles.greyed, pressed && styles.pressed]}
        >
          <Text style={[styles.submitLabel, face('600'), !canSubmit && styles.greyedLabel]}>
            {t(submitting ? `${mode}.submitting` : `${mode}.submit`)}
          </Text>
        </Pressable>
      </View>
    </View>
  );
}

/**
 * In a style array the later entry wins, so `greyed` and `greyedLabel` have to follow the styles
 * whose colours they replace. The button's `maxWidth` keeps room for the balance beside it when a
 * translation is long.
 */
const styles = StyleSheet.create({
  card: {
    padding: Spacing.lg,
    borderWidth: 1,
    borderColor: Colors.borderLight,
    borderRadius: Radius.card,
    backgroundColor: Colors.cardBackground,
  },
  title: { ...Typography.Body, color: Colors.text },
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.md },
  unit: { ...Typography.CardTitle, color: Colors.text },
  input: {
    flex: 1,
    minWidth: 0,
    paddingVertical: Spacing.md,
    fontFamily: fontFamilyForLatin('700'),
    fontWeight: '700',
    fontSize: 32,
    color: Colors.text,
    textAlign: 'right',
    ...noFocusFrame,
  },
  divider: { height: StyleSheet.hairlineWidth, backgroundColor: Colors.divider },
  // Two lines stay free, so that the button doesn't move under the finger when a message comes.
  error: { ...Typography.Caption, minHeight: 34, marginTop: 6, color: Colors.error },
  balance: { ...Typography.Caption, flex: 1, color: quietInk },
  submit: {
    minWidth: 104,
    minHeight: 44,
    maxWidth: '64%',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Spacing.lg,
    paddingVertical: Spacing.xs,
    borderRadius: Radius.pill,
    backgroundColor: Colors.text,
  },
  greyed: { backgroundColor: inkBlackAlpha(0.1) },
  pressed: { opacity: 0.8 },
  submitLabel: { ...Typography.Body, color: '#FFFFFF', textAlign: 'center' },
  greyedLabel: { color: inkBlackAlpha(0.4) },
});
