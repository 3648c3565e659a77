/*
 * Gives icons their shared press handling, pressed look and spoken name, while the caller passes
 * the drawing as children; a press hands the whole item to onItemClicked.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import type { AgentDesktopItem } from '@/core/records/home';
import { useTranslation } from '@/i18n/i18n';
import { spokenValue } from '@/ui/text/spokenValue';
import { badgeOf, isLocked, type OnItemClicked } from '../desktopItems';

export interface IconProps {
  item: AgentDesktopItem;
  onItemClicked: OnItemClicked;
}

/** A locked item is announced as disabled, yet takes the press: the user is told that it is coming. */
export function IconButton(props: IconProps & { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  const { item, onItemClicked, style, children } = props;
  const { t } = useTranslation('chat');
  // Only a count is spoken as the button's value; a dot adds nothing to it.
  const badge = badgeOf(item);
  // Pressable's own `disabled` would block the press, so only the aria state is set. The pressed
  // opacity comes last and wins over one in the caller's style.
  return (
    <Pressable
      role="button"
      aria-label={t('chat.desktop.accessibility.openItem', { label: item.label.trim() })}
      aria-disabled={isLocked(item)}
      accessibilityValue={spokenValue(badge?.kind === 'count' ? String(badge.count) : null)}
      onPress={() => onItemClicked(item)}
      style={({ pressed }) => [styles.column, style, pressed && styles.pressed]}
    >
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({ column: { alignItems: 'center' }, pressed: { opacity: 0.6 } });
