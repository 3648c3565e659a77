/*
 * Sets the widget pager and a tile of recent apps side by side, and shrinks them as one to fit the
 * space above the card. The sizes inside are fixed, and only the scale follows the window and the
 * safe area. WidgetRow keeps the widgets for the pager and passes its other props on to the recent
 * group.
 */
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { AgentDesktopItem } from '@/core/records/home';
import { useTranslation } from '@/i18n/i18n';
import { useTextFace } from '@/ui/text/useTextFace';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { desktopCardTop } from '../../layout/geometry';
import { CONTENT_TOP, contentWidth, scaledWithin, WIDGET_SIZE } from '../desktopGeometry';
import type { OnItemClicked } from '../desktopItems';
import { AgentDesktopIconItemView } from '../icons/AgentDesktopIconItemView';
import { iconLook, SOFT_SHADOW } from '../icons/iconLook';
import { DOT_SIZE, Pager } from '../Pager';
import type { DesktopWidget } from './renderDesktopWidgetCard';

/**
 * Counted from the pager's top, so the dots lie 9 below the widget and outside the height that the
 * pager is given; ROW_HEIGHT adds them in.
 */
const DOTS = { top: WIDGET_SIZE + 9, current: 0.72, other: 0.28 };
const TILE = 159;
/**
 * Two rows of two fill the tile; further recent items are not shown.
 */
const RECENT_SHOWN = 4;
/**
 * The row's size before scaling, with Spacing.sm as the least gap between the pager and the tile.
 */
const ROW_WIDTH = WIDGET_SIZE + Spacing.sm + TILE;
const ROW_HEIGHT = DOTS.top + DOT_SIZE;
const FREE_ABOVE_CARD = 6;

interface RecentProps {
  recentItems: readonly AgentDesktopItem[];
  onItemClicked: OnItemClicked;
}

/** What the lowered card uncovers: the widgets in a pager, and the recent apps beside it. */
export function WidgetRow({ widgets, ...recent }: RecentProps & { widgets: readonly DesktopWidget[] }) {
  const window = useWindowDimensions();
  const width = contentWidth(window.width);
  // On a narrow phone the card stands higher, and would cover the dots and the caption.
  const height = desktopCardTop(window.width, useSafeAreaInsets().top) - CONTENT_TOP - FREE_ABOVE_CARD;
  // The tightest limit wins, and the 1 keeps the row from growing. If the width allows 0.95 and
  // the height 0.9, everything shrinks to 0.9, so the proportions hold.
  const scale = Math.min(1, width / ROW_WIDTH, height / ROW_HEIGHT);
  // A widget without a card yields an empty array, which flatMap drops; otherwise the pager would
  // hold a blank page for it.
  return (
    <View style={[styles.row, scaledWithin(width, scale)]}>
      <Pager
        testID="desktop-widgets"
        pages={widgets.flatMap(({ item, card }) => (card ? [{ id: item.id, content: card }] : []))}
        width={WIDGET_SIZE}
        height={WIDGET_SIZE}
        dots={DOTS}
      />
      <AgentDesktopRecentViewGroup {...recent} />
    </View>
  );
}

function AgentDesktopRecentViewGroup({ recentItems, onItemClicked }: RecentProps) {
  const { t } = useTranslation('chat');
  const face = useTextFace();
  // The tile stands even when there are no recent items, which keeps the row's shape; only the
  // caption goes.
  return (
    <View style={styles.recent}>
      <View style={styles.tile}>
        {recentItems.slice(0, RECENT_SHOWN).map((item) => (
          <AgentDesktopIconItemView
            key={item.id}
            variant="recent"
            item={item}
            onItemClicked={onItemClicked}
          />
        ))}
      </View>
      {recentItems.length > 0 ? (
        <Text allowFontScaling={false} style={[iconLook.whiteLabel, face('500')]}>
          {t('chat.desktop.recent')}
        </Text>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { marginLeft: pageHorizontalPadding, flexDirection: 'row', justifyContent: 'space-between' },
  recent: { width: TILE, gap: Spacing.sm },
  tile: {
    height: TILE,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'flex-start',
    gap: 11,
    // None at the right: with an exact fit, rounding to pixels could wrap the second icon.
    paddingTop: Spacing.lg,
    paddingLeft: Spacing.lg,
    borderRadius: 27,
    backgroundColor: 'rgba(255, 255, 255, 0.1)',
    boxShadow: SOFT_SHADOW,
  },
});
