/*
 * Shows two widget slots side by side above a wrapping grid of the items, all in one scrolling
 * page. The slots take their size from the window, the icons their spacing from the page's width.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { WIDGET_SIZE } from '../desktopGeometry';
import { AppleIconView } from '../icons/AppleIconView';
import { appleColumnGap, appleSlotSide } from './pageRules';
import { ScrollingPage, type PageProps } from './ScrollingPage';

export function AgentDesktopApplePageView({ width, appItems, widgets, onItemClicked }: PageProps) {
  const side = appleSlotSide(useWindowDimensions());
  // A transform does not change layout, so the card is still laid out at WIDGET_SIZE and centred
  // in a slot of the scaled size. A slot without a card keeps its space, which holds the second
  // widget at the right.
  return (
    <ScrollingPage above={8} below={42}>
      <View style={styles.slots}>
        {[0, 1].map((slot) => (
          <View key={slot} style={[styles.slot, { width: side, height: side }]}>
            <View style={{ transform: [{ scale: side / WIDGET_SIZE }] }}>{widgets[slot]?.card}</View>
          </View>
        ))}
      </View>
      <View style={[styles.icons, { columnGap: appleColumnGap(width) }]}>
        {appItems.map((item) => (
          <AppleIconView key={item.id} item={item} onItemClicked={onItemClicked} />
        ))}
      </View>
    </ScrollingPage>
  );
}

const styles = StyleSheet.create({
  slots: { flexDirection: 'row', justifyContent: 'space-between' },
  slot: { alignItems: 'center', justifyContent: 'center' },
  // A point to spare: with an exact fit, rounding to pixels could wrap the fourth icon.
  icons: { marginTop: 38, marginRight: -1, flexDirection: 'row', flexWrap: 'wrap', rowGap: 20 },
});
