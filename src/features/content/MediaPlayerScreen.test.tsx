import { screen } from '@testing-library/react-native';
import { renderRouter } from 'expo-router/testing-library';
import { buildPlayerPath } from '@/navigation/paths';
import { MediaPlayerScreen } from './MediaPlayerScreen';

test('plays no file of the phone', async () => {
  const initialUrl = buildPlayerPath('file:///data/user/0/recording.m4a');
  await renderRouter({ player: MediaPlayerScreen }, { initialUrl });
  expect(screen.getByText('No media URL provided')).toBeVisible();
});
