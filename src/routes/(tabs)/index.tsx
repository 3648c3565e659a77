/*
 * Sends the tab group's own index address on to World.
 */
import { Redirect } from 'expo-router';
import { APP_ROUTES } from '@/navigation/routes';

export default function TabIndexScreen() {
  return <Redirect href={APP_ROUTES.world} />;
}
