import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { AgentDesktopItem } from '@/core/records/home';
import { LightRim } from '@/ui/surfaces/LightRim';
import { contentWidth } from './desktopGeometry';
import { isLocked, type OnItemClicked } from './desktopItems';
import { IconBadge } from './icons/IconBadge';
import { IconButton } from './icons/IconButton';
import { IconFace } from './icons/IconFace';
import { FRAME_FILL, iconLook, SOFT_SHADOW } from './icons/iconLook';

const HEIGHT = 92;
const APPLE_RADIUS = 24;

interface AgentDesktopDockViewProps {
  isApple: boolean;
  items: readonly AgentDesktopItem[];
  onItemClicked: OnItemClicked;
}

export function AgentDesktopDockView({ isApple, items, onItemClicked }: AgentDesktopDockViewProps) {
  const width = contentWidth(useWindowDimensions().width);
  if (items.length === 0) return null;
  return (
    <View testID="desktop-dock" style={[styles.dock, isApple ? styles.apple : styles.collage]}>
      {items.map((item) => (
        <IconButton
          key={item.id}
          item={item}
          onItemClicked={onItemClicked}
          style={isLocked(item) && iconLook.dimmed}
        >
          <IconFace
            icon={item.icon}
            size={isApple ? 64 : 66}
            radius={20}
            glyphSize={36}
            fill={isApple ? undefined : FRAME_FILL}
          />
          <IconBadge item={item} />
        </IconButton>
      ))}
      {isApple ? <LightRim width={width} height={HEIGHT} radius={APPLE_RADIUS} turn={30} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  dock: {
    height: HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: 'rgba(255, 255, 255, 0.1)',
    boxShadow: SOFT_SHADOW,
  },
  apple: { paddingHorizontal: 14, borderRadius: APPLE_RADIUS },
  collage: {
    paddingHorizontal: 13,
    borderRadius: 28,
    borderWidth: 0.5,
    borderColor: 'rgba(128, 128, 128, 0.5)',
  },
});
