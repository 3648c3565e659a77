import { useState, type ReactNode } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import Swipeable from 'react-native-gesture-handler/ReanimatedSwipeable';
import { TrashIcon } from '@/ui/icons/line';
import { Colors, Radius } from '@/ui/tokens';

const ACTION_WIDTH = 64;
const STAYS_OPEN_FROM = 32;
const DRAGS_FROM = 8;

interface SwipeToDeleteProps {
  /** The button's name for screen readers. */
  label: string;
  onDelete: () => void;
  isLocked: boolean;
  isPending: boolean;
  /** The row: opaque, and deaf to presses while pulled aside, or a browser takes the end of the drag for one. */
  children: (isAside: boolean) => ReactNode;
}

/** In a list it needs a `key`: the view is handed on to other rows, and none may get it open. */
export function SwipeToDelete({ label, onDelete, isLocked, isPending, children }: SwipeToDeleteProps) {
  const [isAside, setIsAside] = useState(false);

  return (
    <Swipeable
      enabled={!isLocked}
      dragOffsetFromRight={-DRAGS_FROM}
      rightThreshold={STAYS_OPEN_FROM}
      overshootRight={false}
      onSwipeableOpenStartDrag={() => setIsAside(true)}
      onSwipeableClose={() => setIsAside(false)}
      renderRightActions={(_progress, _translation, { close }) => (
        <View style={styles.action}>
          <Pressable
            role="button"
            aria-label={label}
            aria-busy={isPending}
            disabled={isLocked}
            onPress={() => {
              close();
              onDelete();
            }}
            style={styles.button}
          >
            {isPending ? (
              <ActivityIndicator size="small" color="#FFFFFF" />
            ) : (
              <TrashIcon size={20} color="#FFFFFF" />
            )}
          </Pressable>
        </View>
      )}
    >
      {children(isAside)}
    </Swipeable>
  );
}

const styles = StyleSheet.create({
  action: { width: ACTION_WIDTH, alignItems: 'center', justifyContent: 'center' },
  button: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.pill,
    backgroundColor: Colors.error,
  },
});
