/*
 * Builds the pages of the fullscreen desktop and hands them to a Pager. pageGeometry turns the
 * window into sizes and a number of apps per page, composePages shares out the items, and the kind
 * of each page selects the component that draws it. The pages all get the same props, of which the
 * clock reads only the width.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { inGroupsOf } from '@/core/format/inGroupsOf';
import { AgentDesktopIconItemView } from '../icons/AgentDesktopIconItemView';
import { DOT_SIZE, Pager } from '../Pager';
import { AgentDesktopAppCollageView } from './AgentDesktopAppCollageView';
import { AgentDesktopApplePageView } from './AgentDesktopApplePageView';
import { AgentDesktopClockPageView } from './AgentDesktopClockPageView';
import { APP_CELL, APP_ROW_GAP, COLUMNS, composePages, pageGeometry } from './pageRules';
import type { PageProps } from './ScrollingPage';

const MAX_ROW_WIDTH = 348;

/**
 * Each kind of DesktopPage needs an entry here. AppGridPage can be named before its declaration
 * because functions are hoisted.
 */
const PAGE_VIEWS = {
  clock: AgentDesktopClockPageView,
  apple: AgentDesktopApplePageView,
  collage: AgentDesktopAppCollageView,
  apps: AppGridPage,
};

/** The pages of the fullscreen desktop. Each includes its margins, so that badges and labels at its edges show whole. */
export function AgentDesktopIconGridView(props: Omit<PageProps, 'width'> & { isApple: boolean }) {
  const { isApple, widgets, onItemClicked } = props;
  const window = useWindowDimensions();
  const { width, height, dotOffset, appsPerPage } = pageGeometry(window, isApple);
  // pageGeometry clamps the height to 0 when the window is too low, and then there is nothing to
  // lay out.
  if (width <= 0 || height <= 0) return null;

  const pages = composePages(isApple, props.appItems, appsPerPage).map(({ id, kind, appItems }) => {
    const Page = PAGE_VIEWS[kind];
    return {
      id,
      content: <Page width={width} appItems={appItems} widgets={widgets} onItemClicked={onItemClicked} />,
    };
  });
  // The pager spans the whole window, while the pages are told the narrower width between the
  // margins.
  return (
    <Pager
      testID="desktop-pages"
      pages={pages}
      width={window.width}
      height={height}
      dots={{ top: height - dotOffset - DOT_SIZE, current: 1, other: 0.3 }}
    />
  );
}

function AppGridPage({ width, appItems, onItemClicked }: PageProps) {
  const rowWidth = Math.min(width, MAX_ROW_WIDTH);
  // Spreads what four cells leave over three gaps: at 348 that is (348 - 288) / 3 = 20. The last
  // cell carries a gap too, which only runs past the row's edge, as views do not shrink by
  // default.
  const gap = (rowWidth - COLUMNS * APP_CELL.width) / (COLUMNS - 1);
  return (
    <View style={[styles.grid, { width: rowWidth }]}>
      {inGroupsOf(COLUMNS, appItems).map((row, at) => (
        <View key={at} style={styles.row}>
          {row.map((item) => (
            <View key={item.id} style={{ marginRight: gap }}>
              <AgentDesktopIconItemView variant="app" item={item} onItemClicked={onItemClicked} />
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { alignSelf: 'center', paddingTop: 10, gap: APP_ROW_GAP },
  row: { flexDirection: 'row' },
});
