import { Pressable, StyleSheet, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { inkBlackAlpha, Spacing } from '@/ui/tokens';
import { dragDirection, type DragDirection } from './layoutRules';
import { VerticalSwipe } from './VerticalSwipe';

interface ChatCardHandleProps {
  onPress: () => void;
  onDragEnd: (direction: DragDirection) => void;
}

/** The bar on top of the card, by which it is tapped or dragged up and down. */
export function ChatCardHandle({ onPress, onDragEnd }: ChatCardHandleProps) {
  const { t } = useTranslation('chat');
  const endDrag = (translation: number, velocity: number) => {
    const direction = dragDirection(translation, velocity);
    if (direction) onDragEnd(direction);
  };
  return (
    <VerticalSwipe onSwipe={endDrag} style={styles.area}>
      <Pressable
        role="button"
        aria-label={t('chat.desktop.accessibility.toggleDesktopLayout')}
        hitSlop={4}
        onPress={onPress}
        style={styles.button}
      >
        <View style={styles.bar} />
      </Pressable>
    </VerticalSwipe>
  );
}

const styles = StyleSheet.create({
  area: { position: 'absolute', top: 0, zIndex: 2, alignSelf: 'center' },
  button: { width: 184, height: 56, alignItems: 'center', paddingTop: Spacing.sm },
  bar: { width: 40, height: 4, borderRadius: 2, backgroundColor: inkBlackAlpha(0.16) },
});
