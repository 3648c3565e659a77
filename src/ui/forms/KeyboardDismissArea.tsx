import { Pressable, StyleSheet } from 'react-native';
import { keyboard } from '@/platform/text/keyboard';

/** Lies behind a page's content: a tap that nothing else takes closes the keyboard. */
export const KeyboardDismissArea = () => (
  <Pressable
    accessible={false}
    aria-hidden
    tabIndex={-1}
    onPress={() => keyboard.dismiss()}
    style={StyleSheet.absoluteFill}
  />
);
