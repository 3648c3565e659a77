import type { TextStyle } from 'react-native';

/** White words that can still be read over a bright frame. */
export const overVideo: TextStyle = {
  color: '#FFFFFF',
  textShadowColor: 'rgba(0, 0, 0, 0.55)',
  textShadowOffset: { width: 0, height: 1 },
  textShadowRadius: 3,
};
