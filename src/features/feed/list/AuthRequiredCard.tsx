/*
 * Shows a heading, a text and two buttons side by side, one for signing in and one for making an
 * account. Both call `requireLogin` with the same `redirectTo` and differ only in route, tone and
 * label.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { useRequireLogin } from '@/navigation/signIn/gates';
import { PillButton } from '@/ui/buttons/PillButton';
import { Colors, pageHorizontalPadding, quietInk, Radius, Spacing, Typography } from '@/ui/tokens';

interface AuthRequiredCardProps {
  title: string;
  body: string;
  redirectTo?: string;
  /**
   * Both labels fall back to a translated text when they are absent.
   */
  signInLabel?: string;
  registerLabel?: string;
}

/** Asks a guest to sign in or to make an account. */
export function AuthRequiredCard({
  title,
  body,
  redirectTo,
  signInLabel,
  registerLabel,
}: AuthRequiredCardProps) {
  const { t } = useTranslation('common');
  const { requireLogin } = useRequireLogin();
  // `as const` keeps routes and tones as literal types instead of plain strings. The route is also
  // the key of its button, so each may occur only once.
  const ways = [
    { route: 'signIn', tone: 'dark', label: signInLabel ?? t('buttons.signIn') },
    { route: 'signUp', tone: 'light', label: registerLabel ?? t('buttons.createAccount') },
  ] as const;

  return (
    <View style={styles.card}>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.body}>{body}</Text>
      <View style={styles.buttons}>
        {ways.map(({ route, label, tone }) => (
          <PillButton
            key={route}
            label={label}
            tone={tone}
            onPress={() => requireLogin({ route, redirectTo })}
            style={styles.button}
          />
        ))}
      </View>
    </View>
  );
}

/**
 * The buttons grow and shrink at the same rate from their own widths, so together they fill the
 * row, and the one with the longer label stays wider.
 */
const styles = StyleSheet.create({
  card: {
    gap: Spacing.sm,
    margin: pageHorizontalPadding,
    padding: Spacing.lg,
    borderWidth: 1,
    borderColor: Colors.borderLight,
    borderRadius: Radius.card,
    backgroundColor: Colors.cardBackground,
  },
  title: { ...Typography.Title, color: Colors.text },
  body: { ...Typography.Body, color: quietInk },
  buttons: { flexDirection: 'row', gap: Spacing.sm, marginTop: Spacing.sm },
  button: { flexGrow: 1, flexShrink: 1 },
});
