/*
 * Draws a quoted message as one row: a coloured bar, a small picture if there is one, and a single
 * line of text. The words and the picture come from summarizeQuote, and the colours from the side
 * on which the quote stands. A deleted source skips the summary, so nothing of its former content
 * shows.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { RemoteImage } from '@/ui/surfaces/RemoteImage';
import { Typography } from '@/ui/tokens';
import { summarizeQuote, type QuoteSource, type Side } from './messageContent';
import { SIDE_COLORS } from './sideColors';

interface ChatInputQuoteContentViewProps {
  source: QuoteSource;
  /** "composer" fills the room that is left in its row; "inline" stretches across a bubble. */
  variant?: 'composer' | 'inline';
  side?: Side;
}

export function ChatInputQuoteContentView({
  source,
  variant = 'composer',
  side = 'agent',
}: ChatInputQuoteContentViewProps) {
  const { t } = useTranslation('chat');
  const { quiet, line } = SIDE_COLORS[side];
  // Both branches give a thumbnail, if only as undefined, so the picture below needs no check of
  // its own for deletion.
  const { text, thumbnail } = source.deleted
    ? { text: t('chat.quote.deleted'), thumbnail: undefined }
    : summarizeQuote(source, t('chat.voice.quoteLabel'));
  return (
    <View style={[styles.row, variant === 'composer' && styles.fills]}>
      <View style={[styles.bar, { backgroundColor: line }]} />
      {thumbnail ? (
        <RemoteImage url={thumbnail} recyclingKey={thumbnail} cachePolicy="disk" style={styles.thumbnail} />
      ) : null}
      <Text numberOfLines={1} style={[styles.text, { color: quiet }, source.deleted && styles.deleted]}>
        {text}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 20, flexDirection: 'row', alignItems: 'center', gap: 6 },
  fills: { flex: 1 },
  bar: { width: 2, height: 14, borderRadius: 1 },
  thumbnail: { width: 24, height: 20, borderRadius: 4 },
  text: { ...Typography.Caption, flexShrink: 1 },
  // The last letter leans out of its box and would be cut.
  deleted: { paddingRight: 2, fontStyle: 'italic' },
});
