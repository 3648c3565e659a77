import { StyleSheet, View } from 'react-native';
import { FittedText } from '@/platform/text/FittedText';
import { LockedIconBadge } from '@/ui/icons/LockedIconBadge';
import { useTextFace } from '@/ui/text/useTextFace';
import { isLocked } from '../desktopItems';
import { APP_CELL } from '../pages/pageRules';
import { IconBadge } from './IconBadge';
import { IconButton, type IconProps } from './IconButton';
import { IconFace } from './IconFace';
import { FRAME_FILL, iconLook } from './iconLook';

const VARIANTS = {
  /** On a grid page. */
  app: { cell: { ...APP_CELL, gap: 5 }, frame: { size: 64, radius: 19, glyphSize: 36, fill: FRAME_FILL } },
  /** On the collage. */
  small: { cell: { width: 66, gap: 10 }, frame: { size: 66, radius: 20, glyphSize: 36, fill: FRAME_FILL } },
  recent: { cell: { width: 58 }, frame: { size: 58, radius: 17, glyphSize: 32, fill: '#FFFFFF' } },
};

export function AgentDesktopIconItemView({
  variant,
  ...icon
}: IconProps & { variant: keyof typeof VARIANTS }) {
  const { item } = icon;
  const { cell, frame } = VARIANTS[variant];
  const face = useTextFace();
  const label = variant === 'recent' ? '' : item.label.trim();
  return (
    <IconButton {...icon} style={cell}>
      <View>
        <IconFace icon={item.icon} {...frame}>
          {isLocked(item) ? (
            <View testID="desktop-lock" style={styles.veil}>
              <LockedIconBadge />
            </View>
          ) : null}
        </IconFace>
        <IconBadge item={item} />
      </View>
      {label ? (
        <View style={styles.labelBox}>
          <FittedText
            numberOfLines={2}
            minimumFontScale={0.78}
            ellipsizeMode="clip"
            allowFontScaling={false}
            style={[iconLook.inkLabel, face('500')]}
          >
            {label}
          </FittedText>
        </View>
      ) : null}
    </IconButton>
  );
}

const styles = StyleSheet.create({
  veil: { ...StyleSheet.absoluteFill, alignItems: 'flex-end', backgroundColor: 'rgba(0, 0, 0, 0.29)' },
  labelBox: { width: 88 },
});
