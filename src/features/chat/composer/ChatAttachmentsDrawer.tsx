/*
 * Shows one row of tiles, one for each kind of attachment, and reports the kind that was pressed
 * through `onPick`. The tiles are sized from the window's width, so they follow a rotation or a
 * resized window. What happens with the kind is up to the caller.
 */
import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { SvgXml } from 'react-native-svg';
import { useTranslation } from '@/i18n/i18n';
import {
  IC_ATTACHMENT_FILE_SVG,
  IC_ATTACHMENT_IMAGE_SVG,
  IC_ATTACHMENT_TRANSFER_SVG,
  IC_ATTACHMENT_VIDEO_SVG,
} from '@/ui/icons/attachmentIcons';
import { useTextFace } from '@/ui/text/useTextFace';
import { inkBlackAlpha, pageHorizontalPadding, quietInk, Radius, Spacing, Typography } from '@/ui/tokens';
import type { AttachmentKind } from '../shared/chatTimelineViewModel';

/**
 * Used both in the row's style and in the width computed below; the two must agree for the tiles
 * to fill the row.
 */
const GAP = 13;
const MIN_CELL = 64;
/**
 * `kind` is what the caller receives, `label` the last part of the translation key; they differ
 * for 'image', whose label is 'photo'.
 */
const CELLS = [
  { kind: 'image', label: 'photo', icon: IC_ATTACHMENT_IMAGE_SVG },
  { kind: 'video', label: 'video', icon: IC_ATTACHMENT_VIDEO_SVG },
  { kind: 'file', label: 'file', icon: IC_ATTACHMENT_FILE_SVG },
  { kind: 'transfer', label: 'transfer', icon: IC_ATTACHMENT_TRANSFER_SVG },
] as const;

export function ChatAttachmentsDrawer({ onPick }: { onPick: (kind: AttachmentKind) => void }) {
  const { t } = useTranslation('chat');
  const face = useTextFace();
  // What the window leaves after the padding on both sides and the three gaps. If the padding were
  // 16, a window of 390 would leave 390 - 32 - 39 = 319, or 79.75 for each tile; one of 300 would
  // leave 57.25, which is raised to 64.
  const room = useWindowDimensions().width - 2 * pageHorizontalPadding - (CELLS.length - 1) * GAP;
  const side = Math.max(MIN_CELL, room / CELLS.length);
  return (
    <View style={styles.row}>
      {CELLS.map(({ kind, label, icon }) => (
        <Pressable
          key={kind}
          role="button"
          onPress={() => onPick(kind)}
          style={({ pressed }) => [{ width: side }, pressed && styles.pressed]}
        >
          <View style={[styles.tile, { height: side }]}>
            <SvgXml xml={icon} width={side * 0.75} height={side * 0.75} />
          </View>
          <Text numberOfLines={1} allowFontScaling={false} style={[styles.label, face('400')]}>
            {t(`chat.materialUpload.actions.${label}`)}
          </Text>
        </Pressable>
      ))}
    </View>
  );
}

/**
 * The row's horizontal padding is the one subtracted from the window's width above, so change both
 * together.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: GAP, paddingTop: Spacing.md, paddingHorizontal: pageHorizontalPadding },
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: Radius.card,
    backgroundColor: inkBlackAlpha(0.05),
  },
  label: { ...Typography.Caption, marginTop: 6, color: quietInk, textAlign: 'center' },
  pressed: { opacity: 0.72 },
});
