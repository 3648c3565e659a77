/*
 * Draws the web origin from the settings as plain text.
 */
import { Text } from 'react-native';
import { settings } from '@/platform/settings';

export default function Index() {
  return <Text>{settings.webOrigin}</Text>;
}
