import { Pressable, StyleSheet, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { ArchiveIcon } from '@/ui/icons/line';
import { InkBlack } from '@/ui/tokens';

/** Without an action it only keeps its room, so that what stands beside it stays in the middle. */
export function ArchiveButton({ onPress }: { onPress?: () => void }) {
  const { t } = useTranslation('chat');
  if (!onPress) return <View style={styles.button} />;
  return (
    <Pressable
      role="button"
      aria-label={t('chat.archive.menuLabel')}
      testID="chat-archive-open"
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <ArchiveIcon size={22} color={InkBlack} strokeWidth={1.75} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.72 },
});
