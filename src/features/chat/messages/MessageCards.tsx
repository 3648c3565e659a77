/*
 * Draws files and creations in a message, either as a bare thumbnail or as a card with a picture
 * or tile on the left and texts on the right. The widths are worked out in cardSizes from the
 * texts and the window before anything is laid out, and Card takes them as given. Colours come
 * from the side, as the same cards can stand in both kinds of bubble.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { formatDuration } from '@/core/format/time';
import type { ChatMaterialData } from '@/core/records/chat';
import { PlayMark } from '@/ui/icons/PlayMark';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { fontFamilyForLatin, Radius, Typography } from '@/ui/tokens';
import {
  CARD_GAP,
  CARD_MAX_HEIGHT,
  CARD_PICTURE,
  CARD_TILE,
  creationPreviewWidth,
  materialCardWidth,
  thumbnailSize,
  type CreationPreview,
} from './cardSizes';
import { kindWordsOf, pictureOf, type Side } from './messageContent';
import { SIDE_COLORS } from './sideColors';

const SQUARE = { width: CARD_PICTURE, height: CARD_PICTURE };

interface MaterialViewProps {
  data: ChatMaterialData;
  body: string;
  side: Side;
}

/** A picture or video as its thumbnail, any other file as a card. */
export function ChatMessageItemMaterialView({ data, body, side }: MaterialViewProps) {
  const { width: windowWidth } = useWindowDimensions();
  // A missing kind becomes an empty string, for which kindWordsOf gives the words of a reference.
  const kind = String(data.kind ?? '');
  const words = kindWordsOf(kind);
  const name = data.fileName ?? words.name;
  const picture = pictureOf(data);

  // Audio keeps to the card even with a picture, which then stands as a square next to the title.
  // Images and videos without a usable picture go on to the card as well and get a tile with
  // letters.
  if (picture && kind !== 'audio') {
    return (
      <View accessible role="img" aria-label={name} style={styles.centred}>
        <Picture url={picture} size={thumbnailSize(data)} side={side} />
        {kind === 'video' ? (
          <View style={styles.play}>
            <PlayMark size={40} />
          </View>
        ) : null}
      </View>
    );
  }

  // Empty parts are filtered out before joining, so no separator is left over: audio of 75.4
  // seconds gives "Audio · 1:15", and a missing kind adds nothing.
  const meta = [kind.charAt(0).toUpperCase() + kind.slice(1), formatDuration(data.durationSeconds)];
  return (
    <Card
      width={materialCardWidth(name, picture !== null, windowWidth)}
      title={name}
      description={body.trim()}
      descriptionLines={3}
      meta={meta.filter(Boolean).join(' · ')}
      side={side}
    >
      {picture ? (
        <Picture url={picture} size={SQUARE} side={side} />
      ) : (
        <View style={[styles.tile, styles.centred, { backgroundColor: SIDE_COLORS[side].tile }]}>
          <Text allowFontScaling={false} style={[styles.title, { color: SIDE_COLORS[side].quiet }]}>
            {words.tile}
          </Text>
        </View>
      )}
    </Card>
  );
}

/** Something that the agent has made, with a link to it. */
export function ChatMessageItemCreationPreviewView({ data, side }: { data: CreationPreview; side: Side }) {
  // The width depends on whether there is a picture, so the test for imageUrl here and the one in
  // creationPreviewWidth must stay the same.
  const width = creationPreviewWidth(data, useWindowDimensions().width);
  return (
    <Card width={width} title={data.title} description={data.description} descriptionLines={5} side={side}>
      {data.imageUrl ? <Picture url={data.imageUrl} size={SQUARE} side={side} /> : null}
    </Card>
  );
}

interface CardProps {
  width: number;
  title: string;
  description: string;
  descriptionLines: number;
  meta?: string;
  side: Side;
  /** What stands to the left of the texts. */
  children: ReactNode;
}

/**
 * The texts take what the given width leaves: a card of 194 with a tile of 72 and a gap of 10 has
 * 112 for them. Content higher than CARD_MAX_HEIGHT is cut off.
 */
function Card({ width, title, description, descriptionLines, meta, side, children }: CardProps) {
  const { text, quiet } = SIDE_COLORS[side];
  return (
    <View style={[styles.card, { width }]}>
      {children}
      <View style={styles.texts}>
        <Text numberOfLines={2} style={[styles.title, { color: text }]}>
          {title}
        </Text>
        {description ? (
          <Text numberOfLines={descriptionLines} style={[Typography.Caption, { color: quiet }]}>
            {description}
          </Text>
        ) : null}
        {meta ? (
          <Text numberOfLines={1} style={[Typography.Tag, { color: quiet }]}>
            {meta}
          </Text>
        ) : null}
      </View>
    </View>
  );
}

/**
 * The size comes after the common style and doesn't depend on the loaded picture, so the row
 * needn't change its height when the picture arrives.
 */
function Picture({ url, size, side }: { url: string; size: { width: number; height: number }; side: Side }) {
  return (
    <RemoteImage
      url={url}
      recyclingKey={url}
      cachePolicy="disk"
      style={[styles.picture, size, { backgroundColor: SIDE_COLORS[side].tile }]}
    />
  );
}

const styles = StyleSheet.create({
  card: {
    maxWidth: '100%',
    maxHeight: CARD_MAX_HEIGHT,
    flexDirection: 'row',
    gap: CARD_GAP,
    overflow: 'hidden',
  },
  texts: { flex: 1, justifyContent: 'center', gap: 4 },
  title: { ...Typography.Body, fontWeight: '600', fontFamily: fontFamilyForLatin('600') },
  picture: { maxWidth: '100%', borderRadius: Radius.image },
  tile: { width: CARD_TILE, height: CARD_TILE, borderRadius: Radius.image },
  centred: { alignItems: 'center', justifyContent: 'center' },
  play: { position: 'absolute' },
});
