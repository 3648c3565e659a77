/*
 * Shows three buttons that each own a two-item overflow menu, so placement can be compared at
 * different heights of the screen. A press measures the button, the measured rectangle becomes the
 * anchor, and a non-null anchor makes the menu visible. Dismissing sets the anchor back to null.
 */
import { useRef, useState, type ComponentRef } from 'react';
import { Pressable, Text, View } from 'react-native';
import { BlockIcon, ReportIcon } from '@/ui/icons/line';
import type { MenuAnchor, MenuPlacement } from '@/ui/sheets/menuPlace';
import { OverflowMenu } from '@/ui/sheets/OverflowMenu';
import { Colors, InkBlack, Typography } from '@/ui/tokens';
import { useSamples } from '../samples';

const nothing = () => undefined;

export default function Menus() {
  // space-between pushes the third opener to the bottom; its placement props equal those of the
  // first, so only its position differs.
  return (
    <View style={{ flex: 1, justifyContent: 'space-between', padding: 5 }}>
      <Opener name="below" alignEnd />
      <Opener name="above" placement="above" alignEnd={false} />
      <Opener name="no room below" alignEnd />
    </View>
  );
}

function Opener({ name, ...placement }: MenuPlacement & { name: string }) {
  const { action, title } = useSamples();
  const button = useRef<ComponentRef<typeof View>>(null);
  // Open state and button rectangle in one value, so the menu is never visible without an anchor.
  // The rectangle is in window coordinates from the last press and does not follow a button that
  // moves afterwards.
  const [anchor, setAnchor] = useState<MenuAnchor | null>(null);
  return (
    <View style={{ alignItems: placement.alignEnd ? 'flex-end' : 'flex-start' }}>
      <Pressable
        ref={button}
        role="button"
        onPress={() =>
          button.current?.measureInWindow((x, y, width, height) => setAnchor({ x, y, width, height }))
        }
        style={{ padding: 12, backgroundColor: Colors.brandLight }}
      >
        <Text style={Typography.Body}>{name}</Text>
      </Pressable>
      <OverflowMenu
        {...placement}
        visible={anchor !== null}
        anchor={anchor}
        width={180}
        onDismiss={() => setAnchor(null)}
        items={[
          { key: 'a', label: action, icon: <BlockIcon size={18} color={InkBlack} />, onPress: nothing },
          {
            key: 'b',
            label: title,
            icon: <ReportIcon size={18} color={Colors.error} />,
            onPress: nothing,
            destructive: true,
          },
        ]}
      />
    </View>
  );
}
