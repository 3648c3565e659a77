import type { ComponentProps, ReactNode } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Toolbar } from '@/ui/headers/Toolbar';
import { look } from './look';

/** The frame of a marketplace page: its toolbar under the status bar, and the rest for its content. */
export function BountyPage({
  children,
  ...toolbar
}: ComponentProps<typeof Toolbar> & { children: ReactNode }) {
  const { top } = useSafeAreaInsets();
  return (
    <View style={[look.page, { paddingTop: top }]}>
      <Toolbar {...toolbar} />
      {children}
    </View>
  );
}
