/*
 * Provides a three-dot button with its menu, and two ready lists of items for it. A press measures
 * the button in the window and stores that rectangle with the subject's id; the menu is visible as
 * long as this record exists. A chosen item goes back whole to the parent, which acts on its
 * `key`, so no feedback is sent from here.
 */
import { useRef, useState, type ComponentRef, type ReactNode } from 'react';
import { Pressable, StyleSheet, type View } from 'react-native';
import { useTranslation, type Translate } from '@/i18n/i18n';
import {
  BlockIcon,
  FeedBlockIcon,
  FeedNotInterestedIcon,
  MoreIcon,
  NotInterestedIcon,
  ReportIcon,
} from '@/ui/icons/line';
import type { MenuAnchor } from '@/ui/sheets/menuPlace';
import { OverflowMenu } from '@/ui/sheets/OverflowMenu';
import { captionColor, Colors, InkBlack } from '@/ui/tokens';

export interface MoreMenuItem {
  key: string;
  label: string;
  /** "cancel" items aren't shown: a press beside the menu closes it. */
  style: 'default' | 'destructive' | 'cancel';
  icon?: ReactNode;
  testID?: string;
}

/**
 * The keys must equal those of `ACTIONS` in contentFeedback.ts. `useFeedback` returns without
 * sending anything for a key that it doesn't find there.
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

/**
 * Spread into each profile icon. The report icon sets its `color` after the spread, so its red
 * wins over this one.
 */
export const PROFILE_MENU_ICON = { size: 20, strokeWidth: 1.8, color: InkBlack };

/** The same choices for the profile of an agent or a person. */
export const buildProfileMenuItems = (t: Translate, testIDPrefix: string): MoreMenuItem[] => [
  {
    key: 'not_interested',
    label: t('actions.notInterested'),
    style: 'default',
    icon: <NotInterestedIcon {...PROFILE_MENU_ICON} />,
    testID: `${testIDPrefix}-not-interested`,
  },
  {
    key: 'mute_creator',
    label: t('actions.muteCreator'),
    style: 'default',
    icon: <BlockIcon {...PROFILE_MENU_ICON} />,
    testID: `${testIDPrefix}-block`,
  },
  {
    key: 'report',
    label: t('actions.report'),
    style: 'destructive',
    icon: <ReportIcon {...PROFILE_MENU_ICON} color={Colors.error} />,
    testID: `${testIDPrefix}-report`,
  },
];

interface MoreIconButtonProps {
  menuItems: readonly MoreMenuItem[];
  onMenuItemClick: (item: MoreMenuItem) => void;
  isDarkMode?: boolean;
  disabled?: boolean;
  hitSlop?: number;
  /** Id of what the menu acts on. The menu closes when a recycled button gets another id. */
  subjectId?: string;
  /** Smaller, paler dots at the end of a finger-sized button. */
  isQuiet?: boolean;
  testID?: string;
}

/** Three dots, and the menu that opens under them. */
export function MoreIconButton(props: MoreIconButtonProps) {
  const { menuItems, onMenuItemClick, isDarkMode = false, disabled = false, hitSlop = 12, subjectId } = props;
  const { isQuiet = false, testID } = props;
  const color = isQuiet ? captionColor(isDarkMode) : isDarkMode ? '#FFFFFF' : InkBlack;
  const { t } = useTranslation('common');
  const button = useRef<ComponentRef<typeof View>>(null);
  // Null while the menu is closed. It keeps the `subjectId` from the time of the press, to compare
  // with the current one.
  const [opened, setOpened] = useState<{ anchor: MenuAnchor; subjectId?: string } | null>(null);
  // Resetting during render, not in an effect, keeps the old menu from being painted over the new
  // subject. Without a `subjectId` both sides are undefined, so such a button never closes its
  // menu here.
  if (opened && opened.subjectId !== subjectId) setOpened(null);
  // The `style` of an item becomes the `destructive` flag of a menu row, and the closure on each
  // row hands back the original item, not the row.
  const rows = menuItems
    .filter(({ style }) => style !== 'cancel')
    .map((item) => ({
      ...item,
      destructive: item.style === 'destructive',
      onPress: () => onMenuItemClick(item),
    }));
  // The menu opens only in the callback, since it needs the measured place as its anchor. If the
  // button is recycled before the callback runs, the stored id is the old one and the check above
  // closes the menu. With no rows, for example when there are only "cancel" items, a press does
  // nothing.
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
        testID={testID}
        style={[isQuiet && styles.quiet, disabled && styles.disabled]}
      >
        <MoreIcon size={isQuiet ? 18 : 24} color={color} />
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

const styles = StyleSheet.create({
  quiet: { width: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center' },
  disabled: { opacity: 0.45 },
});
