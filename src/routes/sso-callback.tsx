import { Redirect } from 'expo-router';
import { APP_ROUTES } from '@/navigation/routes';

/** A provider's sign-in page returns here in browsers. The sign-in has read the address before this is drawn. */
export default function SsoCallback() {
  return <Redirect href={APP_ROUTES.world} />;
}
