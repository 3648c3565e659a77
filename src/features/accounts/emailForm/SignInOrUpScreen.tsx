/*
 * Shows sign-in and sign-up by e-mail as one screen, whose step, values, flags and actions come
 * from a single view model. The step picks both the fields below the address and the main button,
 * and the keyboard's return key goes through the same button record. The provider buttons stay
 * below in each step, and an error of the model lies over the form as a toast until hiding it
 * clears the error. The invite code is the exception: its field takes text and setter from a hook
 * of its own.
 */
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { AuthPrimaryButton } from '@/ui/buttons/AuthPrimaryButton';
import { AuthTextButton } from '@/ui/buttons/AuthTextButton';
import { AuthTextField } from '@/ui/forms/AuthTextField';
import { LoadingView } from '@/ui/states/LoadingView';
import { Toast } from '@/ui/Toast';
import { Spacing } from '@/ui/tokens';
import { SHOW_DISCORD_AUTH } from '../providers/socialAuth';
import { AuthScreenShell } from './AuthScreenShell';
import { AuthSocialButton } from './AuthSocialButton';
import { useInviteCodeText } from './useInviteCodeText';
import {
  useSignInOrUpViewModel,
  type SignInOrUpSource,
  type SignInOrUpViewModel,
} from './useSignInOrUpViewModel';

interface FormProps {
  model: SignInOrUpViewModel;
}
interface FieldsProps extends FormProps {
  /** The return key of the keyboard takes the step, as its button does. */
  onSubmitEditing: () => void;
}

/**
 * The hooks run before the early return, so the model keeps its state while the loading view takes
 * the place of the form.
 */
export function SignInOrUpScreen({ source }: { source: SignInOrUpSource }) {
  const { t } = useTranslation('auth');
  const model = useSignInOrUpViewModel(source);
  if (model.isWaiting) return <LoadingView />;

  // The three records are built on each render and the current step picks one. A step added to the
  // model needs its own entry here, since both the button and the return key read the result.
  const stepButton = {
    email: {
      label: t('auth.signInOrUp.primary'),
      disabled: model.emailSubmitDisabled,
      onPress: model.submitEmail,
    },
    code: {
      label: t('auth.signInOrUp.verifyAndContinue'),
      disabled: model.codeSubmitDisabled,
      onPress: model.verifyCode,
    },
    missingRequirements: {
      label: t('auth.signInOrUp.createAccount'),
      disabled: model.missingRequirementsSubmitDisabled,
      onPress: model.submitMissingRequirements,
    },
  }[model.step];
  const fields = {
    model,
    // The return key can be pressed whatever state the button is in, so the flag is tested here as
    // well; otherwise a step could be taken that its button refuses. Nothing waits for the action.
    onSubmitEditing: () => {
      if (!stepButton.disabled) void stepButton.onPress();
    },
  };
  // The toast is keyed by its message: a different error mounts a new toast instead of changing
  // the text of the old one, while the same text again keeps the one on show.
  return (
    <View style={styles.screen}>
      <AuthScreenShell title={model.title} onBackPress={model.handleBackPress}>
        <ClerkCaptchaSlot />
        <EmailFields {...fields} />
        {model.step === 'code' && <CodeFields {...fields} />}
        {model.step === 'missingRequirements' && <NameFields {...fields} />}
        <View style={styles.centred}>
          <AuthPrimaryButton {...stepButton} loading={model.submitting} />
          {model.step !== 'email' && (
            <AuthTextButton
              label={t('auth.signInOrUp.changeEmail')}
              disabled={model.socialSubmitDisabled}
              onPress={model.changeEmail}
            />
          )}
        </View>
        <ProviderButtons model={model} />
      </AuthScreenShell>
      {/* In the middle it would lie on the dark buttons and read as their label. */}
      {model.error !== null && (
        <View style={styles.belowTitle}>
          <Toast key={model.error} position="top" message={model.error} onHide={model.clearError} />
        </View>
      )}
    </View>
  );
}

/** Where the sign-in service asks whether the user is a person, when it wants to know. */
const ClerkCaptchaSlot = () => <View nativeID="clerk-captcha" style={styles.captcha} />;

/**
 * After the first step the address stays on show but locked; the way to another one is the button
 * that calls `changeEmail`. The invite code is offered in the first step of a sign-up alone.
 */
function EmailFields({ model, onSubmitEditing }: FieldsProps) {
  const { t } = useTranslation('auth');
  // Called even when the field is not shown, because a hook must not depend on a condition.
  const [inviteCode, typeInviteCode] = useInviteCodeText();
  const isFirstStep = model.step === 'email';
  return (
    <>
      <AuthTextField
        label={t('auth.signInOrUp.emailLabel')}
        placeholder={t('auth.signInOrUp.emailPlaceholder')}
        value={model.email}
        onChangeText={model.setEmail}
        onSubmitEditing={onSubmitEditing}
        editable={isFirstStep && !model.submitting}
        keyboardType="email-address"
        autoComplete="email"
        autoCapitalize="none"
      />
      {isFirstStep && model.source === 'signUp' && (
        <AuthTextField
          label={t('auth.signInOrUp.inviteCodeLabel')}
          placeholder={t('auth.signInOrUp.inviteCodePlaceholder')}
          value={inviteCode}
          onChangeText={typeInviteCode}
          onSubmitEditing={onSubmitEditing}
          editable={!model.submitting}
          autoComplete="off"
          autoCapitalize="characters"
        />
      )}
    </>
  );
}

/**
 * The label counts down while seconds remain: 12 gives the countdown text with 12, and 0 the plain
 * one. Whether the button can be pressed is a separate flag of the model, so the countdown alone
 * does not lock it.
 */
function CodeFields({ model, onSubmitEditing }: FieldsProps) {
  const { t } = useTranslation('auth');
  const { resendCooldownSeconds: seconds } = model;
  return (
    <View>
      <AuthTextField
        label={t('auth.signInOrUp.codeLabel')}
        placeholder={t('auth.signInOrUp.codePlaceholder')}
        value={model.code}
        onChangeText={model.setCode}
        onSubmitEditing={onSubmitEditing}
        editable={!model.submitting}
        keyboardType="number-pad"
        autoComplete="one-time-code"
        autoFocus
      />
      <View style={styles.leftAligned}>
        <AuthTextButton
          label={
            seconds > 0
              ? t('auth.signInOrUp.resendCodeCountdown', { seconds })
              : t('auth.signInOrUp.resendCode')
          }
          disabled={model.resendCodeDisabled}
          onPress={model.resendCode}
        />
      </View>
    </View>
  );
}

/**
 * The model decides on each field separately, so one, both or none may show. Focus goes to the
 * first on show: the last name asks for it only when the first name is absent, since two fields
 * with `autoFocus` would compete for the keyboard.
 */
function NameFields({ model, onSubmitEditing }: FieldsProps) {
  const { t } = useTranslation('auth');
  return (
    <>
      {model.showFirstNameField && (
        <AuthTextField
          label={t('auth.signInOrUp.firstNameLabel')}
          placeholder={t('auth.signInOrUp.firstNamePlaceholder')}
          value={model.firstName}
          onChangeText={model.setFirstName}
          onSubmitEditing={onSubmitEditing}
          editable={!model.submitting}
          autoComplete="given-name"
          autoFocus
          autoCapitalize="words"
        />
      )}
      {model.showLastNameField && (
        <AuthTextField
          label={t('auth.signInOrUp.lastNameLabel')}
          placeholder={t('auth.signInOrUp.lastNamePlaceholder')}
          value={model.lastName}
          onChangeText={model.setLastName}
          onSubmitEditing={onSubmitEditing}
          editable={!model.submitting}
          autoComplete="family-name"
          autoFocus={!model.showFirstNameField}
          autoCapitalize="words"
        />
      )}
    </>
  );
}

/**
 * One flag disables the providers together, while the loading state shows on the one that
 * `socialSubmitting` names.
 */
function ProviderButtons({ model }: FormProps) {
  const { t } = useTranslation('auth');
  // `as const` keeps the provider names as literal types; widened to string they would not fit the
  // button's `provider` or the handler.
  const providers = [
    { provider: 'apple', label: t('auth.signInOrUp.continueWithApple') },
    { provider: 'google', label: t('auth.signInOrUp.continueWithGoogle') },
    ...(SHOW_DISCORD_AUTH
      ? [{ provider: 'discord', label: t('auth.signInOrUp.continueWithDiscord') } as const]
      : []),
  ] as const;
  return (
    <View style={styles.providers}>
      {providers.map(({ provider, label }) => (
        <AuthSocialButton
          key={provider}
          provider={provider}
          label={label}
          disabled={model.socialSubmitDisabled}
          loading={model.socialSubmitting === provider}
          onPress={() => void model.handleSocialAuth(provider)}
        />
      ))}
    </View>
  );
}

/**
 * The toast's layer covers the screen from 48 downwards, so `pointerEvents: 'none'` has to let
 * touches through; without it the form beneath could not be used while an error shows.
 */
const styles = StyleSheet.create({
  screen: { flex: 1 },
  belowTitle: { ...StyleSheet.absoluteFill, top: 48, pointerEvents: 'none' },
  captcha: { height: 1 },
  leftAligned: { alignItems: 'flex-start' },
  centred: { alignItems: 'center', gap: Spacing.xs },
  providers: { gap: Spacing.md, marginTop: Spacing.sm },
});
