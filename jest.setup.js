jest.mock('react-native-worklets', () => ({
  ...jest.requireActual('react-native-worklets'),
  getUIRuntimeHolder: () => ({}),
}));
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('react-native-device-info', () =>
  require('react-native-device-info/jest/react-native-device-info-mock'),
);
jest.mock('react-native-audio-api', () => require('react-native-audio-api/mock'));
jest.mock('react-native-webview', () => {
  const { View } = require('react-native');
  return { __esModule: true, default: View, WebView: View };
});
jest.mock('@react-native-community/datetimepicker', () => {
  const { View } = require('react-native');
  return { __esModule: true, default: View };
});

// These modules need a device or a browser. Their mocks are in the `__mocks__` folder beside each.
for (const facility of [
  'app/idle',
  'notifications/badge',
  'notifications/push',
  'media/audioPlayer',
  'media/audioSession',
  'media/webCookies',
  'media/recording/microphone',
])
  jest.mock(`@/platform/${facility}`);
