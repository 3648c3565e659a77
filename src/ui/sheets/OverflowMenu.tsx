import type { ReactNode } from 'react';
import { Modal, Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CompatBlurView } from '../surfaces/CompatBlurView';
import { Colors, InkBlack, Spacing, Typography } from '../tokens';

export interface OverflowMenuItem {
  key: string;
  label: string;
  icon?: ReactNode;
  onPress: () => void;
  destructive?: boolean;
  testID?: string;
}

interface OverflowMenuProps {
  visible: boolean;
  items: readonly OverflowMenuItem[];
  onDismiss: () => void;
  testID?: string;
}

/** The menu under a page's "more" button. Its owner hides it; every choice asks for that first. */
export function OverflowMenu({ visible, items, onDismiss, testID = 'overflow-menu' }: OverflowMenuProps) {
  const insets = useSafeAreaInsets();
  if (!visible || items.length === 0) return null;
  const place = { right: Math.max(insets.right, 20), top: insets.top + 44 };
  return (
    <Modal transparent visible animationType="fade" onRequestClose={onDismiss}>
      <Pressable accessible={false} aria-hidden style={StyleSheet.absoluteFill} onPress={onDismiss} />
      <View style={[styles.menu, place]} testID={testID}>
        <CompatBlurView intensity={30} tint="light" style={styles.surface}>
          <View style={styles.rows}>
            {items.map(({ key, label, icon, onPress, destructive, testID: itemTestID }) => (
              <Pressable
                key={key}
                accessibilityRole="button"
                accessibilityLabel={label}
                testID={itemTestID}
                onPress={() => {
                  onDismiss();
                  onPress();
                }}
                style={({ pressed }) => [styles.row, pressed && styles.rowPressed]}
              >
                {icon ? <View style={styles.icon}>{icon}</View> : null}
                <Text style={[styles.label, destructive && styles.destructive]}>{label}</Text>
              </Pressable>
            ))}
          </View>
        </CompatBlurView>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  menu: {
    position: 'absolute',
    width: 168,
    borderRadius: 12,
    // Android casts a shadow only from something that is filled.
    backgroundColor: 'rgba(255,255,255,0.001)',
    shadowColor: '#000000',
    shadowOffset: { width: 0, height: 4 },
    shadowOpacity: 0.05,
    shadowRadius: 10,
    elevation: 4,
  },
  surface: { borderRadius: 12 },
  rows: { paddingVertical: 4, backgroundColor: 'rgba(255,255,255,0.5)' },
  row: {
    minHeight: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.sm,
    paddingHorizontal: Spacing.md,
    paddingVertical: 6,
  },
  icon: { flexShrink: 0 },
  rowPressed: { backgroundColor: 'rgba(0, 0, 0, 0.05)' },
  label: { ...Typography.Body, flexShrink: 1, color: InkBlack },
  destructive: { color: Colors.error },
});
