/*
 * Leads a new user through the onboarding steps, with one view model holding the session, the step
 * index and the answers. The outer component picks between completion page, spinner, error and
 * current step; the inner one draws the step and passes answers and button presses back to the
 * view model. Header, decoration and body follow the step, while the footer sends the user on or
 * back. Toasts come from the same view model, through the function it is given at the start.
 */
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { useBackButton } from '@/navigation/useBackButton';
import { KeyboardDismissArea } from '@/ui/forms/KeyboardDismissArea';
import { useKeyboardAvoidance } from '@/ui/forms/useKeyboardAvoidance';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { Colors, Spacing } from '@/ui/tokens';
import { useToast } from '@/ui/useToast';
import { OnboardingCreateAgentContainer } from './onboarding/OnboardingCreateAgentContainer';
import { OnboardingFooter } from './onboarding/OnboardingFooter';
import { OnboardingProgressBar } from './onboarding/OnboardingProgressBar';
import { wouldSkip } from './onboarding/stepRules';
import { OnboardingStepDecoration } from './onboarding/steps/OnboardingStepDecoration';
import { OnboardingStepHeader } from './onboarding/steps/OnboardingStepHeader';
import { OnboardingStepRenderer } from './onboarding/steps/OnboardingStepRenderer';
import { useOnboardingViewModel, type OnboardingViewModel } from './onboarding/useOnboardingViewModel';

/** The questions to a new user, one at a time. */
export function OnboardingScreen() {
  const { top } = useSafeAreaInsets();
  const { showToast, toast } = useToast({ position: 'top' });
  const onboarding = useOnboardingViewModel(showToast);
  const { session, loading, error } = onboarding;

  // The completion page replaces the whole flow, progress bar and toast included. This return
  // stands below the hooks because React needs them to run in the same order at each render.
  if (onboarding.showCompletion)
    return <OnboardingCreateAgentContainer onContinue={onboarding.continueNavigation} />;
  return (
    <View style={[styles.page, { paddingTop: top + Spacing.lg }]}>
      <KeyboardDismissArea />
      {session ? (
        <OnboardingProgressBar
          currentStepIndex={onboarding.currentStepIndex}
          totalSteps={onboarding.totalSteps}
        />
      ) : null}
      {loading ? <LoadingView testID="onboarding-loading" /> : null}
      {error ? (
        <ErrorView testID="onboarding-error" message={error} onRetry={() => void onboarding.retry()} />
      ) : null}
      {loading || error ? null : <CurrentStep onboarding={onboarding} />}
      {toast}
    </View>
  );
}

/**
 * Draws nothing until there is both a session and a step; the hooks still run before that check.
 */
function CurrentStep({ onboarding }: { onboarding: OnboardingViewModel }) {
  const { t } = useTranslation('onboarding');
  const { bottom } = useSafeAreaInsets();
  const keyboard = useKeyboardAvoidance(useWindowDimensions().height);
  const { session, currentStep: step, submitting, avatarUploading, canGoBack } = onboarding;
  // Takes the same flag that shows the footer's back button, so the two ways back agree.
  useBackButton(onboarding.goBack, canGoBack);
  if (!session || !step) return null;

  const { avatarUploadProgress, uploadAvatar, setProfileValue } = onboarding;
  // One set of props for decoration and body, so that both work on the same answers and the same
  // upload.
  const answering = {
    step,
    profile: session.profile,
    avatarUploading,
    avatarUploadProgress,
    uploadAvatar,
    setProfileValue,
  };
  // Changes the button's wording, not its effect: a press calls continueStep in either case, and
  // while submitting a third label takes over.
  const action = wouldSkip(step, session.profile) ? 'skip' : 'next';

  // An open keyboard changes three things together: its offset replaces the bottom inset, the
  // body's content moves to the lower end, and the footer goes. The key on the scroll view mounts
  // a new one for another step, so a question doesn't inherit the last one's scroll position.
  // "handled" lets a tap reach a choice while the keyboard is up, instead of being spent on
  // closing it.
  return (
    <View
      style={[
        styles.step,
        { paddingBottom: keyboard.visible ? keyboard.offset : Math.max(bottom, Spacing.lg) },
      ]}
    >
      <OnboardingStepHeader title={step.title} subtitle={step.subtitle} />
      <OnboardingStepDecoration {...answering} />
      <ScrollView
        key={onboarding.currentStepIndex}
        testID="onboarding-screen"
        showsVerticalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.body, keyboard.visible && styles.aboveKeyboard]}
      >
        <OnboardingStepRenderer
          {...answering}
          showChoiceLimitToast={onboarding.showChoiceLimitToast}
          showInputLimitToast={onboarding.showInputLimitToast}
        />
      </ScrollView>
      {keyboard.visible ? null : (
        <OnboardingFooter
          primaryLabel={t(`profileFlow.actions.${submitting ? 'submitting' : action}`)}
          primaryDisabled={!onboarding.canContinue || submitting || avatarUploading}
          primaryBusy={submitting}
          showBackButton={canGoBack}
          backAccessibilityLabel={t('profileFlow.actions.back')}
          onPrimaryPress={onboarding.continueStep}
          onBackPress={onboarding.goBack}
        />
      )}
    </View>
  );
}

/**
 * With 'box-none' the step itself takes no touches, though its children do, so a tap beside them
 * can reach the dismiss area drawn before it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background },
  step: { flex: 1, pointerEvents: 'box-none' },
  body: { flexGrow: 1, justifyContent: 'center', paddingVertical: Spacing.md },
  aboveKeyboard: { justifyContent: 'flex-end' },
});
