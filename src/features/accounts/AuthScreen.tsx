/*
 * Shows the entry page and starts a sign-in from it. The provider buttons run `handleSocialAuth`,
 * which reports progress and errors into this screen's state and hands a finished sign-in to
 * `resolvePostAuth`; the e-mail button only navigates to the sign-up form. While the departure
 * hook says it is waiting, a loading view takes the place of the page.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { buildAuthRoutePath } from '@/navigation/signIn/authFlow';
import { MailIcon } from '@/ui/icons/line';
import { DISCORD_COLOUR } from '@/ui/icons/providerIcons';
import { LoadingView } from '@/ui/states/LoadingView';
import { useTextFace } from '@/ui/text/useTextFace';
import { Toast } from '@/ui/Toast';
import { Colors, pageHorizontalPadding, Spacing, Typography } from '@/ui/tokens';
import { AgreementText } from './AgreementText';
import type { SocialAuthMethod } from './attempt/authFlowLock';
import { useAuthDeparture } from './attempt/useAuthDeparture';
import { ProviderMark } from './providers/ProviderMark';
import { SHOW_DISCORD_AUTH } from './providers/socialAuth';
import { useSocialAuth } from './providers/useSocialAuth';
import { AuthEntryButton } from './welcome/AuthEntryButton';
import { WakingMark } from './welcome/WakingMark';

/** The first screen of all: who the app is, and four ways in. */
export function AuthScreen() {
  const { t } = useTranslation('auth');
  const face = useTextFace();
  const router = useRouter();
  const insets = useSafeAreaInsets();
  // Shown as a toast keyed by its text, so a different message mounts a new toast. Hiding it sets
  // null again, which lets the same message appear a second time.
  const [error, setError] = useState<string | null>(null);
  // Links the two hooks below: `useSocialAuth` sets it, and `useAuthDeparture` reads it as
  // `isSigningIn`.
  const [isSubmitting, setIsSubmitting] = useState(false);
  // `targets` holds where to go afterwards; the e-mail button passes both of its values on, so
  // they aren't lost on the way to the form.
  const { targets, resolving, resolvePostAuth, isWaiting } = useAuthDeparture({ isSigningIn: isSubmitting });
  // Must come after `useAuthDeparture`, whose `resolvePostAuth` it takes as its callback.
  const { handleSocialAuth, socialSubmitting } = useSocialAuth({
    setError,
    setSubmitting: setIsSubmitting,
    onAuthenticated: resolvePostAuth,
    fallbackErrorMessage: t('auth.signInOrUp.errors.authenticationFailed'),
    inFlightErrorMessage: t('auth.signInOrUp.errors.authFlowInProgress'),
  });
  // Stays below all hooks, since React needs the same hooks in the same order at each render.
  if (isWaiting) return <LoadingView />;

  // One attempt blocks all the ways in, e-mail included, and so does working out where to go after
  // it.
  const disabled = isSubmitting || resolving || socialSubmitting !== null;
  // The props that the provider buttons share, spread into each. If Apple is in progress,
  // `socialSubmitting` is 'apple': that button alone shows as loading, while Google and Discord
  // are merely disabled.
  const provider = (method: SocialAuthMethod) => ({
    icon: <ProviderMark provider={method} color={method === 'discord' ? DISCORD_COLOUR : Colors.text} />,
    loading: socialSubmitting === method,
    disabled,
    // `void` drops the promise, as a press handler has nobody to wait for it; errors come back
    // through `setError`.
    onPress: () => void handleSocialAuth(method),
  });
  return (
    <View style={styles.screen}>
      <ScrollView
        contentContainerStyle={[
          styles.page,
          { paddingTop: insets.top, paddingBottom: insets.bottom + Spacing.xl },
        ]}
      >
        <View style={styles.hero}>
          <WakingMark />
          <Text role="heading" style={[styles.headline, face('700')]}>
            {t('auth.entry.headline')}
          </Text>
        </View>
        <View style={styles.ways}>
          <AuthEntryButton
            label={t('auth.signInOrUp.continueWithApple')}
            height={48}
            {...provider('apple')}
          />
          <View style={styles.row}>
            <AuthEntryButton
              label={t('auth.entry.email')}
              accessibilityLabel={t('auth.entry.continueWithEmail')}
              height={44}
              style={styles.third}
              icon={<MailIcon size={20} color={Colors.text} />}
              disabled={disabled}
              onPress={() =>
                router.navigate(buildAuthRoutePath('signUp', targets.redirectTo, targets.returnTo))
              }
            />
            <AuthEntryButton
              label={t('auth.entry.google')}
              accessibilityLabel={t('auth.signInOrUp.continueWithGoogle')}
              height={44}
              style={styles.third}
              {...provider('google')}
            />
            {SHOW_DISCORD_AUTH && (
              <AuthEntryButton
                label={t('auth.entry.discord')}
                accessibilityLabel={t('auth.signInOrUp.continueWithDiscord')}
                height={44}
                style={styles.third}
                {...provider('discord')}
              />
            )}
          </View>
        </View>
        <AgreementText />
      </ScrollView>
      {error !== null && <Toast key={error} position="top" message={error} onHide={() => setError(null)} />}
    </View>
  );
}

/**
 * `page` and `hero` both grow, so the hero takes the free height on a tall screen and the page
 * scrolls on a short one. `third` is an equal share of the row: without the Discord button, the
 * remaining two get half each.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  page: { flexGrow: 1, paddingHorizontal: pageHorizontalPadding },
  hero: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.xl,
    paddingVertical: Spacing.xxxl,
  },
  headline: { ...Typography.Display, color: Colors.text, textAlign: 'center' },
  ways: { gap: Spacing.md, marginBottom: Spacing.xxl },
  row: { flexDirection: 'row', gap: Spacing.sm },
  third: { flex: 1 },
});
