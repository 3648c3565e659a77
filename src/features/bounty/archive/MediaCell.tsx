/*
 * Draws one square of the media grid as a pressable cell. The face is picked by cellFaceOf from
 * the item's kind, addresses and title, and drawn by Face; the cell around it adds the press, the
 * spoken label and the play mark. That mark follows the item's kind and not its face, so a film
 * has it with or without a thumbnail.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { ConversationMediaItem } from '@/core/records/chat';
import { useTranslation } from '@/i18n/i18n';
import { SharedLinkIcon, SoundOnIcon } from '@/ui/icons/line';
import { PlayMark } from '@/ui/icons/PlayMark';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Radius, Spacing } from '@/ui/tokens';
import { look } from '../task/look';
import { Tag } from '../task/Tag';
import { cellFaceOf } from './archiveRules';

/**
 * Each cell pads itself by half of this: 1 on its own side and 1 on its neighbour's leave 2
 * between two pictures.
 */
const CELL_GAP = 2;

interface MediaCellProps {
  item: ConversationMediaItem;
  onPress: (item: ConversationMediaItem) => void;
}

/**
 * The spoken label is the title, or the name of the kind when the title is null or empty. The raw
 * kind is handed to the translation as its fallback.
 */
export function MediaCell({ item, onPress }: MediaCellProps) {
  const { t } = useTranslation('bounty');
  return (
    <Pressable
      role="button"
      aria-label={item.title || t(`orders.deliverable.kinds.${item.kind}`, item.kind)}
      onPress={() => onPress(item)}
      style={({ pressed }) => [styles.cell, pressed && look.pressed]}
    >
      <Face item={item} />
      {item.kind === 'video' ? (
        <View style={[StyleSheet.absoluteFill, styles.centered]}>
          <PlayMark size={40} />
        </View>
      ) : null}
    </Pressable>
  );
}

/**
 * The switch has no default: a kind added to CellFace needs its own case here, or nothing is drawn
 * for it.
 */
function Face({ item }: Pick<MediaCellProps, 'item'>) {
  const text = useTextStyles();
  const face = cellFaceOf(item);
  switch (face.kind) {
    // Hidden from screen readers because the cell already carries the label. The item's id as
    // recycling key tells apart the items that a reused cell shows in turn.
    case 'picture':
      return (
        <RemoteImage
          aria-hidden
          url={face.url}
          recyclingKey={item.id}
          cachePolicy="disk"
          style={styles.picture}
        />
      );
    // A link without a thumbnail whose title ends in a known extension: "deck.pptx" comes here
    // with the badge PPT.
    case 'file':
      return (
        <View style={[styles.card, styles.paper]}>
          <Tag tone="dark" label={face.badge} style={styles.badge} />
          <Text numberOfLines={3} style={text.caption}>
            {item.title}
          </Text>
        </View>
      );
    // A link with neither a thumbnail nor a known extension in its title. If the title is null,
    // the icon stands alone.
    case 'link':
      return (
        <View style={[styles.card, styles.dark]}>
          <SharedLinkIcon size={18} color={Colors.chatTextOnDark} />
          <Text numberOfLines={3} style={[text.caption, styles.onDark]}>
            {item.title}
          </Text>
        </View>
      );
    // Items that have no picture and are not links end here. For a film the play mark covers the
    // middle, so aroundMark, coming after centered, pushes the icon to the top and the title to
    // the bottom.
    case 'other':
      return (
        <View style={[styles.card, look.tinted, styles.centered, item.kind === 'video' && styles.aroundMark]}>
          <SoundOnIcon size={20} color={Colors.brandDark} />
          <Text numberOfLines={2} style={[text.caption, styles.centeredText]}>
            {item.title}
          </Text>
        </View>
      );
  }
}

const styles = StyleSheet.create({
  cell: { width: '100%', aspectRatio: 1, padding: CELL_GAP / 2 },
  picture: { flex: 1, backgroundColor: Colors.borderLight },
  card: { flex: 1, gap: Spacing.sm, padding: 10, overflow: 'hidden' },
  paper: { backgroundColor: Colors.borderLight },
  badge: { alignSelf: 'flex-start', borderRadius: Radius.tag },
  dark: { backgroundColor: Colors.text },
  onDark: { color: Colors.chatTextOnDark },
  centered: { alignItems: 'center', justifyContent: 'center' },
  aroundMark: { justifyContent: 'space-between' },
  centeredText: { textAlign: 'center' },
});
