import { Pressable, StyleSheet } from 'react-native';
import { keyboard } from '@/platform/text/keyboard';

/** Lies behind a page's content, and closes the keyboard at a tap that nothing else handles. */
export const KeyboardDismissArea = () => (
  <Pressable
    accessible={false}
    aria-hidden
    tabIndex={-1}
    onPress={() => keyboard.dismiss()}
    style={StyleSheet.absoluteFill}
  />
);
