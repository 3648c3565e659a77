/*
 * Draws a "coming soon" page with a picture and one button. Pressing it records in the onboarding
 * store that onboarding was shown, then leaves for World.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useOnboardingStore } from '@/core/stores/onboardingStore';
import { useTranslation } from '@/i18n/i18n';
import { APP_ROUTES } from '@/navigation/routes';
import { AuthPrimaryButton } from '@/ui/buttons/AuthPrimaryButton';
import { EmptyStateView } from '@/ui/states/EmptyStateView';
import { Colors, pageHorizontalPadding, Spacing } from '@/ui/tokens';
import createAgentPicture from '../../assets/images/oracleGate/intro_create_agent.png';

/** Holds the place of onboarding; a new user goes on without it, for this launch. */
export function OnboardingComingScreen() {
  const router = useRouter();
  const { top, bottom } = useSafeAreaInsets();
  const { t } = useTranslation('common');

  const goOn = () => {
    // `getState` writes without subscribing this page to the store. The mark comes before the
    // navigation, so code that runs on the route change already finds it.
    useOnboardingStore.getState().markShownThisLaunch(true);
    // `dismissTo` returns to a World that is already in the stack and drops the screens over it;
    // if there is none, it replaces this page.
    router.dismissTo(APP_ROUTES.world);
  };

  return (
    <View style={[styles.page, { paddingTop: top, paddingBottom: bottom + Spacing.xl }]}>
      <EmptyStateView title={t('states.comingSoon')} imageSource={createAgentPicture} />
      <AuthPrimaryButton label={t('onboarding:profileFlow.actions.later')} onPress={goOn} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background, paddingHorizontal: pageHorizontalPadding },
});
