import { useEffect, useEffectEvent } from 'react';
import { Text, type TextProps } from 'react-native';
import { useFollowThrough } from '@/navigation/useFollowThrough';
import { device } from '@/platform/device/device';
import { announce } from '@/platform/screens/screenReader';

interface SpokenTextProps extends TextProps {
  children: string | null;
}

/** A text that comes or changes by itself, such as an error. Screen readers say it when it does. */
export function SpokenText({ children, ...props }: SpokenTextProps) {
  const { isLeft } = useFollowThrough();
  // iOS knows no live regions.
  const say = useEffectEvent((text: string | null) => {
    if (device.os === 'ios' && text && !isLeft()) announce(text);
  });
  useEffect(() => say(children), [children]);
  return (
    <Text accessibilityLiveRegion="polite" {...props}>
      {children}
    </Text>
  );
}
