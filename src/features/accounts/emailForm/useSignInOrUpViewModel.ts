/*
 * Runs the email sign-in form: it keeps the form in a reducer, sends each request through a lock,
 * and turns the outcome into form events and analytics. A press goes through run, which reports
 * failures unless the lease has ended; sends go through sendCode, and answers to a code or to the
 * missing names go through follow. One EmailCodeAttempt and one flow id stay in refs between
 * presses, so a code must be sent before it can be verified or sent again. Social sign-in shares
 * the same busy state and the same error text.
 */
import { useSignIn, useSignUp } from '@clerk/expo';
import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useReducer, useRef, useState } from 'react';
import { finalizeAndAwaitToken } from '@/core/session/token';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import {
  trackAuthClerkRateLimited,
  trackAuthEmailCodeSendFailed,
  trackAuthEmailCodeSendStarted,
  trackAuthEmailCodeSendSucceeded,
  trackLogin,
  trackSignUp,
} from '../attempt/authAnalytics';
import { authFailureText, summarizeAuthError } from '../attempt/authError';
import {
  getActiveAuthFlow,
  useActiveAuthFlow,
  type AuthFlow,
  type AuthFlowPhase,
} from '../attempt/authFlowLock';
import { useAuthAttempt } from '../attempt/useAuthAttempt';
import { useAuthDeparture } from '../attempt/useAuthDeparture';
import { useSocialAuth } from '../providers/useSocialAuth';
import { emailDomain, normalizeEmail } from './emailAddress';
import { EmailCodeAttempt, findLostSession, hasAttemptEnded, type Progress } from './emailCodeAttempt';
import { formAfter, openingForm, RESEND_COOLDOWN_SECONDS, rulesOf } from './signInOrUpForm';

export type SignInOrUpSource = 'signIn' | 'signUp';
export type SignInOrUpViewModel = ReturnType<typeof useSignInOrUpViewModel>;

/** Signs in by a code sent to an address; an address without an account becomes one on the way. */
export function useSignInOrUpViewModel(source: SignInOrUpSource) {
  const { t } = useTranslation('auth');
  const router = useRouter();
  const { signIn, fetchStatus: signInStatus } = useSignIn();
  const { signUp, fetchStatus: signUpStatus } = useSignUp();
  const activeFlow = useActiveAuthFlow();
  // openingForm runs on the first render only, with the sign-in the SDK holds at that moment.
  // Later changes of signIn do not reset the form; the check for a worthless code below deals with
  // them.
  const [form, dispatch] = useReducer(formAfter, signIn, openingForm);
  const [isSocialRunning, setIsSocialRunning] = useState(false);
  // Kept in a ref so that resending and verifying reach the attempt that sent the code. Only the
  // instance of the first render is kept, until submitEmail replaces it.
  const attempt = useRef(new EmailCodeAttempt());
  // Ties the send, the verification and the completion of the profile to one flow in analytics. It
  // is emptied after a sign-in or a change of address, so that the next press starts a new flow.
  const flowId = useRef<string>(undefined);

  const setError = (text: string | null) =>
    dispatch(text === null ? { type: 'errorCleared' } : { type: 'failed', text });
  const failureText = t('auth.signInOrUp.errors.authenticationFailed');
  const inFlightText = t('auth.signInOrUp.errors.authFlowInProgress');

  const step = useAuthAttempt({
    onRefused: () => setError(inFlightText),
    // resolving is declared further down, which works because this callback runs after the render,
    // not during it. While the departure after a sign-in is under way, the end of the lease is not
    // shown as a failure.
    onLeaseEnd: () => {
      if (!resolving) setError(failureText);
    },
  });
  const isSigningIn = step.running !== null || isSocialRunning;
  const { resolving, resolvePostAuth, isWaiting } = useAuthDeparture({ isSigningIn });

  // A request without an answer leaves the SDK "fetching" for good. Every call is made under the lock.
  const isServiceBusy = activeFlow !== null && (signInStatus === 'fetching' || signUpStatus === 'fetching');
  // submitting covers the user's own attempt and the departure after it; isBusy adds requests the
  // SDK still has open while a flow holds the lock. Buttons follow isBusy.
  const submitting = isSigningIn || resolving;
  const isBusy = submitting || isServiceBusy;

  // Opening a provider's page gives up the sign-in that waits for a code, even if the user comes back without one.
  const isCodeWorthless = form.step === 'code' && signIn.id !== undefined && signIn.id !== form.signInId;
  // Dispatching during render makes React render again before the screen shows the stale step. It
  // cannot loop, because emailReopened moves the step to 'email' and the condition turns false. It
  // waits while something is submitting, as the sign-in's id may still change then.
  if (isCodeWorthless && !submitting) dispatch({ type: 'emailReopened' });

  const { handleSocialAuth, socialSubmitting } = useSocialAuth({
    isReady: !isBusy,
    setError,
    setSubmitting: setIsSocialRunning,
    onAuthenticated: resolvePostAuth,
    fallbackErrorMessage: failureText,
    inFlightErrorMessage: inFlightText,
  });
  useResendCountdown(form.resendCooldownSeconds, (seconds) => dispatch({ type: 'waited', seconds }));

  // Turns a failure into analytics and form events. The form changes last, and the order of the
  // events matters.
  const report = (failure: unknown, { id }: AuthFlow, phase: AuthFlowPhase, isSend: boolean) => {
    const error = summarizeAuthError(failure);
    if (isSend) trackAuthEmailCodeSendFailed({ emailDomain: emailDomain(form.email), error, flowId: id });
    if (error.isRateLimited) {
      trackAuthClerkRateLimited({
        activeFlow: getActiveAuthFlow(),
        error,
        flowId: id,
        method: 'email',
        phase,
      });
    }
    // Must come before the failed events below: emailReopened starts from the empty form, so it
    // would wipe a wait that a failed event had just set.
    if (hasAttemptEnded(failure)) dispatch({ type: 'emailReopened' });
    // However long the user waits, this code has had its last try.
    if (error.clerkCode === 'verification_failed') {
      const text = t('auth.signInOrUp.errors.tooManyWrongCodes');
      // The reducer uses ?? here, so 0 counts as a value and ends the countdown: with 40 seconds
      // left, a new code can be asked for at once.
      return dispatch({ type: 'failed', text, retryAfterSeconds: 0 });
    }
    // Only a rate-limited send changes the wait for another code. With undefined the reducer keeps
    // the seconds that are left, so a rate limit on verifying does not lengthen them.
    dispatch({
      type: 'failed',
      text: error.isRateLimited
        ? t('auth.signInOrUp.errors.tooManyAttempts')
        : authFailureText(failure, failureText),
      retryAfterSeconds: isSend && error.isRateLimited ? error.retryAfterSeconds : undefined,
    });
  };

  /** One press of the user's. What comes back after the lease has ended changes nothing on the form. */
  const run = async (
    phase: AuthFlowPhase,
    work: (flow: AuthFlow, isLate: () => boolean) => Promise<void>,
    { isSend = false, isNewAttempt = false } = {},
  ) => {
    if (isBusy) return;
    // A new attempt passes no flow id; any other press passes the one stored by the press before
    // it.
    const request = {
      flowId: isNewAttempt ? undefined : flowId.current,
      method: 'email',
      phase,
      source,
    } as const;
    await step.run(request, async (flow, isLate) => {
      // Stored before the work starts, so that a retry after a failure still belongs to the same
      // flow.
      flowId.current = flow.id;
      setError(null);
      try {
        await work(flow, isLate);
      } catch (failure) {
        // A late failure is dropped whole, analytics included, because the form may already serve
        // another attempt.
        if (!isLate()) report(failure, flow, phase, isSend);
      }
    });
  };

  // Shared by the first send and by resending. onSent runs only after send has succeeded within
  // the lease, so the form never moves to the code step on a failed or late send.
  const sendCode = (send: () => Promise<void>, onSent: () => void, isNewAttempt: boolean) =>
    run(
      'email_code_send',
      async (flow, isLate) => {
        const about = { emailDomain: emailDomain(form.email), flowId: flow.id };
        trackAuthEmailCodeSendStarted(about);
        await send();
        if (isLate()) return;
        onSent();
        trackAuthEmailCodeSendSucceeded({ ...about, cooldownSeconds: RESEND_COOLDOWN_SECONDS });
      },
      { isSend: true, isNewAttempt },
    );

  // Takes the answer to a code or to the missing names one step further: either the service asks
  // for more, or there is a session to finish.
  const follow = async (answer: Promise<Progress>, isLate: () => boolean) => {
    const progress = await answer.catch((failure: unknown) => {
      // An attempt that has ended may have done so because it succeeded and its answer got lost,
      // so a session is looked for before giving up. Any other failure, or no session found, goes
      // on to run's catch.
      const lost =
        hasAttemptEnded(failure) && findLostSession(form.email, form.step === 'missingRequirements');
      if (!lost) throw failure;
      return lost;
    });
    if (progress.next === 'ask') {
      if (!isLate()) dispatch({ type: 'asked', missingFields: progress.missingFields });
      return;
    }
    // Unlike the question for more fields, this is not skipped when late: the session is finalized
    // and the user leaves the screen even if the lease has ended meanwhile.
    await finalizeAndAwaitToken({ finalize: progress.finalize });
    if (progress.isNewAccount) trackSignUp('email');
    else trackLogin('email');
    flowId.current = undefined;
    await resolvePostAuth();
  };

  return {
    source,
    title:
      form.step === 'missingRequirements'
        ? t('auth.signInOrUp.completeAccountTitle')
        : t('auth.signInOrUp.title'),
    ...form,
    ...rulesOf(form, isBusy),
    /** Nothing to fill in: the screen shows that it is loading. */
    isWaiting,
    submitting,
    socialSubmitting,
    handleSocialAuth,

    setEmail: (text: string) => dispatch({ type: 'typed', field: 'email', text }),
    setCode: (text: string) => dispatch({ type: 'typed', field: 'code', text }),
    setFirstName: (text: string) => dispatch({ type: 'typed', field: 'firstName', text }),
    setLastName: (text: string) => dispatch({ type: 'typed', field: 'lastName', text }),
    clearError: () => dispatch({ type: 'errorCleared' }),
    handleBackPress: () => goBackOrReplace(router),

    // The typed address is normalized here rather than while typing. The same normalized address
    // is sent and then put into the form, and signIn.id is read only after the send, for the later
    // comparison with the SDK's sign-in.
    submitEmail() {
      const email = normalizeEmail(form.email);
      return sendCode(
        () => {
          // What an earlier address has still under way keeps to its own attempt.
          attempt.current = new EmailCodeAttempt();
          return attempt.current.start({ signIn }, email);
        },
        () => dispatch({ type: 'codeSent', email, signInId: signIn.id }),
        true,
      );
    },

    async resendCode() {
      // Holds even if a caller ignores resendCodeDisabled.
      if (form.resendCooldownSeconds > 0) return;
      await sendCode(
        () => attempt.current.sendCode({ signIn }),
        () => dispatch({ type: 'codeResent' }),
        false,
      );
    },

    // Gets signUp as well as signIn, since an address without an account becomes one on the way.
    verifyCode: () =>
      run('email_code_verify', (_, isLate) =>
        follow(attempt.current.verify({ signIn, signUp }, form.code), isLate),
      ),

    submitMissingRequirements: () =>
      run('profile_completion', (_, isLate) => follow(attempt.current.complete({ signUp }, form), isLate)),

    // The phase is that of a send, but isSend stays false, so a failure here is not tracked as a
    // failed send and does not touch the countdown.
    changeEmail: () =>
      run('email_code_send', async (_, isLate) => {
        const results = await Promise.all([signIn.reset(), signUp.reset()]);
        // reset hands its error back in the result, so it is thrown here to reach run's catch. The
        // form goes back to the address only when both resets have succeeded.
        const failed = results.find(({ error }) => error);
        if (failed) throw failed.error;
        if (isLate()) return;
        flowId.current = undefined;
        dispatch({ type: 'emailReopened' });
      }),
  };
}

/**
 * Sets one timer per value of secondsLeft; each report changes the value, which starts the next
 * timer, until 0 ends the chain. If a timer due after one second fires after 45, it reports 45,
 * and 60 becomes 15. The minimum of 1 matters: a report of 0 would leave the value unchanged, so
 * no further timer would start.
 */
function useResendCountdown(secondsLeft: number, onWaited: (seconds: number) => void) {
  // Calls the latest callback without making it a dependency; the caller passes a new function on
  // each render, which would otherwise restart the timer each time.
  const tell = useEffectEvent(onWaited);
  useEffect(() => {
    if (secondsLeft === 0) return undefined;
    const since = Date.now();
    // Timers sleep while the user looks for the code in another app, but that time counts too.
    const timer = setTimeout(() => tell(Math.max(1, Math.round((Date.now() - since) / 1000))), 1000);
    return () => clearTimeout(timer);
  }, [secondsLeft]);
}
