import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import Animated from 'react-native-reanimated';
import type { AgentDesktopHome } from '@/core/records/home';
import { pageHorizontalPadding } from '@/ui/tokens';
import { AgentDesktopDockView } from '../desktop/AgentDesktopDockView';
import { isAppleStyle, type OnItemClicked } from '../desktop/desktopItems';
import { DOCK_AREA_HEIGHT } from './geometry';
import { isExitSwipe } from './layoutRules';
import { VerticalSwipe } from './VerticalSwipe';

/** A swipe may begin so far above the dock. */
const REACH = 88;

interface ChatLayoutBottomDockProps {
  home: AgentDesktopHome;
  /** With the space under the dock. */
  height: number;
  look: ComponentProps<typeof Animated.View>['style'];
  onItemClicked: OnItemClicked;
  onSwipeUp: () => void;
}

/** The lower end of the fullscreen desktop: its dock, and the swipe that brings the chat back. */
export function ChatLayoutBottomDock({
  home,
  height,
  look,
  onItemClicked,
  onSwipeUp,
}: ChatLayoutBottomDockProps) {
  const endSwipe = (translation: number, velocity: number) => {
    if (isExitSwipe(translation, velocity)) onSwipeUp();
  };
  return (
    <VerticalSwipe onSwipe={endSwipe} style={[styles.region, { height: height + REACH }]}>
      <Animated.View style={[{ paddingBottom: height - DOCK_AREA_HEIGHT }, look]}>
        <AgentDesktopDockView
          isApple={isAppleStyle(home)}
          items={home.dockItems ?? []}
          onItemClicked={onItemClicked}
        />
      </Animated.View>
    </VerticalSwipe>
  );
}

const styles = StyleSheet.create({
  region: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    justifyContent: 'flex-end',
    paddingHorizontal: pageHorizontalPadding,
  },
});
