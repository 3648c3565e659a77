import { SignInOrUpScreen } from './SignInOrUpScreen';

export const SignInScreen = () => <SignInOrUpScreen source="signIn" />;
