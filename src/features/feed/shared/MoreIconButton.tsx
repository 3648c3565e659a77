/*
 * Draws the three-dot button and the overflow menu that belongs to it, and builds the usual rows
 * for a piece of content. A press measures where the button is in the window, and storing that
 * place is what opens the menu. Choosing a row hands its item to onMenuItemClick, so the caller
 * decides what each key does.
 */
import { useRef, useState, type ComponentRef, type ReactNode } from 'react';
import { Pressable, StyleSheet, type View } from 'react-native';
import { useTranslation, type Translate } from '@/i18n/i18n';
import { FeedBlockIcon, FeedNotInterestedIcon, MoreIcon, ReportIcon } from '@/ui/icons/line';
import type { MenuAnchor } from '@/ui/sheets/menuPlace';
import { OverflowMenu } from '@/ui/sheets/OverflowMenu';
import { Colors, InkBlack } from '@/ui/tokens';

export interface MoreMenuItem {
  /**
   * Tells the rows apart in onMenuItemClick; the label is translated and so can't be used for
   * that.
   */
  key: string;
  label: string;
  /** Rows styled "cancel" don't show: a press beside the menu does that. */
  style: 'default' | 'destructive' | 'cancel';
  icon?: ReactNode;
}

/**
 * A function and not a constant, because the labels depend on the current language. The t passed
 * in has to know the actions keys.
 */
export const buildContentMoreMenuItems = (t: Translate): MoreMenuItem[] => [
  {
    key: 'not_interested',
    label: t('actions.notInterested'),
    style: 'default',
    icon: <FeedNotInterestedIcon size={18} color={InkBlack} />,
  },
  {
    key: 'mute_creator',
    label: t('actions.muteCreator'),
    style: 'default',
    icon: <FeedBlockIcon size={18} color={InkBlack} />,
  },
  {
    key: 'report',
    label: t('actions.report'),
    style: 'destructive',
    icon: <ReportIcon size={18} color={Colors.error} />,
  },
];

interface MoreIconButtonProps {
  menuItems: readonly MoreMenuItem[];
  onMenuItemClick: (item: MoreMenuItem) => void;
  isDarkMode?: boolean;
  disabled?: boolean;
  hitSlop?: number;
  /** What the menu acts on. It closes when a list hands the button on to something else. */
  subjectId?: string;
}

/** Three dots, and the menu that opens under them. */
export function MoreIconButton(props: MoreIconButtonProps) {
  const { menuItems, onMenuItemClick, isDarkMode = false, disabled = false, hitSlop = 12, subjectId } = props;
  const { t } = useTranslation('common');
  const button = useRef<ComponentRef<typeof View>>(null);
  // Null means closed. The subject is stored with the place, so that a later render can tell
  // whether the button still stands for the same thing.
  const [opened, setOpened] = useState<{ anchor: MenuAnchor; subjectId?: string } | null>(null);
  // Setting state while rendering makes React start over before it draws the children, so a menu
  // opened for "a" doesn't show over "b". The next pass finds null and stops there.
  if (opened && opened.subjectId !== subjectId) setOpened(null);
  const rows = menuItems
    .filter(({ style }) => style !== 'cancel')
    .map((item) => ({
      ...item,
      destructive: item.style === 'destructive',
      // Passes on the caller's own item, without the fields added to the row.
      onPress: () => onMenuItemClick(item),
    }));
  // Measures on every press, since scrolling moves the button. With no rows left after the filter,
  // the press does nothing.
  const open = () => {
    if (rows.length > 0)
      button.current?.measureInWindow((x, y, width, height) =>
        setOpened({ anchor: { x, y, width, height }, subjectId }),
      );
  };

  return (
    <>
      <Pressable
        ref={button}
        role="button"
        aria-label={t('accessibility.menu')}
        disabled={disabled}
        hitSlop={hitSlop}
        onPress={open}
        style={disabled && styles.disabled}
      >
        <MoreIcon size={24} color={isDarkMode ? '#FFFFFF' : InkBlack} />
      </Pressable>
      <OverflowMenu
        visible={opened !== null}
        anchor={opened?.anchor}
        width={180}
        items={rows}
        onDismiss={() => setOpened(null)}
      />
    </>
  );
}

const styles = StyleSheet.create({ disabled: { opacity: 0.45 } });
