import { SignInOrUpScreen } from './SignInOrUpScreen';

export const SignUpScreen = () => <SignInOrUpScreen source="signUp" />;
