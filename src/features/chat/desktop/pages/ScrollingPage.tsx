import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import type { AgentDesktopItem } from '@/core/records/home';
import { pageHorizontalPadding } from '@/ui/tokens';
import type { OnItemClicked } from '../desktopItems';
import type { DesktopWidget } from '../widgets/renderDesktopWidgetCard';

export interface PageProps {
  /** Between the page's margins. */
  width: number;
  appItems: readonly AgentDesktopItem[];
  /** The first fills the left slot, the second the right one. */
  widgets: readonly DesktopWidget[];
  onItemClicked: OnItemClicked;
}

/** A page that scrolls where the window is too low for it. */
export function ScrollingPage({
  above,
  below,
  children,
}: {
  above: number;
  below: number;
  children: ReactNode;
}) {
  return (
    <ScrollView
      nestedScrollEnabled
      bounces={false}
      overScrollMode="never"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={{
        paddingTop: above,
        paddingBottom: below,
        paddingHorizontal: pageHorizontalPadding,
      }}
    >
      {children}
    </ScrollView>
  );
}
