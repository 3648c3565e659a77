import { useNavigation, type NativeStackNavigationProp } from 'expo-router';
import { useLayoutEffect } from 'react';
import { useBackButton } from '@/navigation/useBackButton';
import { silenceVoiceMessages } from '../voice/useVoicePlayback';

interface FullscreenDesktopOptions {
  isFullscreen: boolean;
  onExit: () => void;
  onChatHidden: (isHidden: boolean) => void;
}

/** While the desktop fills the screen, the way back leads to the chat, which may hold a half-written message. */
export function useFullscreenDesktop({ isFullscreen, onExit, onChatHidden }: FullscreenDesktopOptions): void {
  const navigation = useNavigation<NativeStackNavigationProp<Record<string, undefined>>>();
  useBackButton(onExit, isFullscreen);
  useLayoutEffect(() => {
    if (!isFullscreen) return undefined;
    onChatHidden(true);
    // Their buttons are out of reach.
    silenceVoiceMessages();
    // An iPhone has no Back, and a swipe from the edge turns the desktop's pages.
    navigation.setOptions({ gestureEnabled: false });
    return () => {
      onChatHidden(false);
      navigation.setOptions({ gestureEnabled: undefined });
    };
  }, [navigation, isFullscreen, onChatHidden]);
}
