import type { KeyboardEvent } from 'react';
import { Text } from 'react-native';
import type { TextLinkProps } from './TextLink';

export function TextLink({ onPress, ...props }: TextLinkProps) {
  // A browser follows only real anchors on Enter.
  const keys: object = {
    onKeyDown: (event: KeyboardEvent) => {
      if (event.key !== 'Enter') return;
      // The card around the link would take it for a press of its own.
      event.stopPropagation();
      if (!event.repeat) onPress();
    },
  };
  return <Text {...props} {...keys} role="link" onPress={() => onPress()} />;
}
