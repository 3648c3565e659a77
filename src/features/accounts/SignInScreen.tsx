/*
 * Opens the shared e-mail form with `signIn` as its source.
 */
import { SignInOrUpScreen } from './emailForm/SignInOrUpScreen';

export const SignInScreen = () => <SignInOrUpScreen source="signIn" />;
