/*
 * Opens the shared e-mail form with `signUp` as its source.
 */
import { SignInOrUpScreen } from './emailForm/SignInOrUpScreen';

export const SignUpScreen = () => <SignInOrUpScreen source="signUp" />;
