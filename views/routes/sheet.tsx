/*
 * Opens one of two sheets over a page whose only content is a title that reopens it. The kind
 * route parameter chooses the sheet, and both are driven by the same isOpen state. In the list
 * sheet, scrolling feeds isScrolled back to the surface, which is dragged as a whole and shares
 * the gesture with its list.
 */
import { useState } from 'react';
import { ScrollView, Text } from 'react-native';
import { useRouteParams } from '@/navigation/routeParams';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { SheetSurface } from '@/ui/sheets/SheetSurface';
import { Typography } from '@/ui/tokens';
import { Page } from '../Page';
import { useSamples } from '../samples';

/** `?kind=list` shows a high sheet that is dragged as a whole, with a list in it. */
export default function Sheet() {
  const { title, paragraph } = useSamples();
  const { kind } = useRouteParams();
  // Starts open, so the sheet shows on arrival. The list sheet sets this back to true in onClosed
  // and so returns by itself; the other stays closed until the title is pressed.
  const [isOpen, setIsOpen] = useState(true);
  // True only above offset 0, so a list at its top, or pulled past it to a negative offset, counts
  // as not scrolled.
  const [isScrolled, setIsScrolled] = useState(false);
  const shared = { label: title, onClose: () => setIsOpen(false), testID: 'sheet' };
  return (
    <>
      <Page>
        <Text onPress={() => setIsOpen(true)}>{title}</Text>
      </Page>
      {kind === 'list' ? (
        <SheetSurface
          {...shared}
          isOpen={isOpen}
          onClosed={() => setIsOpen(true)}
          handle="dragsSheet"
          isContentScrolled={isScrolled}
          height={({ windowHeight }) => Math.round(windowHeight * 0.62)}
          dim={0.4}
          openMs={260}
          closeMs={200}
          style={{ paddingHorizontal: 20 }}
        >
          <Text style={Typography.Title}>{title}</Text>
          <ScrollView
            onScroll={({ nativeEvent }) => setIsScrolled(nativeEvent.contentOffset.y > 0)}
            scrollEventThrottle={16}
          >
            <Text style={Typography.Body}>{`${paragraph}\n\n`.repeat(12)}</Text>
          </ScrollView>
        </SheetSurface>
      ) : (
        <BottomSheet {...shared} visible={isOpen} handle="dragsHandle">
          <Text style={Typography.Title}>{title}</Text>
          <Text style={Typography.Body}>{paragraph}</Text>
        </BottomSheet>
      )}
    </>
  );
}
