/*
 * Lays out the printed receipt from finished data: a heading with day and agent, the day's
 * figures, and a foot with barcode and number. It loads no logs and computes no totals; the
 * summary arrives ready, and the paper only chooses which parts to show. A day without logs gets a
 * short notice in place of the sections, but keeps its heading and foot. The only state is in the
 * thumbnails, which drop out when their picture fails.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { dayKeyToLocalDate } from '@/core/format/localDay';
import { useFormats } from '@/core/format/useFormats';
import { useTranslation } from '@/i18n/i18n';
import { CapturableImage } from '@/platform/media/CapturableImage';
import { MirethalWatermark } from '@/ui/surfaces/MirethalWatermark';
import { RoomColors } from '../roomLook';
import { formatCompactCount } from '../roomRules';
import { DashRule, PAPER_COLOR, paperText, ReceiptBarcode, ReceiptRow, SectionTitle } from './paperParts';
import { buildReceiptNumber, type DailyReceiptSummary } from './receiptRules';

/** Whose receipt it is. */
export interface ReceiptSubject {
  agentId: string;
  agentName: string;
  /** Of all time. */
  viewCount: number | null;
}

/**
 * What one print has found out about its day. It is spread into the paper's props next to
 * ReceiptSubject; the two share no field name, so neither overwrites the other, and a new field
 * must keep it so.
 */
export interface PrintedDay {
  dayKey: string;
  summary: DailyReceiptSummary;
  /**
   * Taken after the logs have arrived, and shown only on a partial receipt, where it tells up to
   * which time the figures can reach.
   */
  printedAt: Date;
  /** The day wasn't over when it was printed. */
  isPartial: boolean;
}

export function AgentRoomReceiptPaper(props: ReceiptSubject & PrintedDay) {
  const { agentId, agentName, viewCount, dayKey, summary, printedAt, isPartial } = props;
  const { t } = useTranslation('agent');
  const { formatDate, formatTimeOfDay } = useFormats();
  // Built from the day and the agent, without the time of printing. The barcode takes the string
  // as it is, while the line below it puts a dash after the fourth character: 'ABCDEFGH' would
  // read NO.ABCD-EFGH.
  const number = buildReceiptNumber(dayKey, agentId);

  // The empty notice and the partial foot are chosen independently, so a current day that has no
  // logs yet shows both. The titles in the heading and the moments are held to one line, which
  // keeps a long name from stretching the paper.
  return (
    <View style={styles.paper} testID="receipt-paper">
      <View style={styles.centred}>
        <View style={styles.logo}>
          <MirethalWatermark width={84} color={RoomColors.textPrimary} fillOpacity={1} />
        </View>
        <Text style={[paperText.strong, styles.title]}>{t('room.receipt.title').toUpperCase()}</Text>
        <Text style={paperText.plain}>{formatDate(dayKeyToLocalDate(dayKey))}</Text>
        <Text numberOfLines={1} style={paperText.plain}>
          {agentName}
        </Text>
      </View>
      <DashRule />
      {summary.totalLogs === 0 ? (
        <Text style={[paperText.plain, styles.middle]}>{t('room.calendar.emptyDay')}</Text>
      ) : (
        <Sections summary={summary} viewCount={viewCount} />
      )}
      <DashRule />
      <View style={styles.centred}>
        {isPartial ? (
          <>
            <Text style={[paperText.faint, styles.middle]}>{t('room.receipt.partialFooter')}</Text>
            <Text style={paperText.faint}>
              {t('room.receipt.printedAt', { time: formatTimeOfDay(printedAt) })}
            </Text>
          </>
        ) : null}
        <ReceiptBarcode value={number} />
        <Text style={[paperText.faint, styles.spaced]}>{`NO.${number.slice(0, 4)}-${number.slice(4)}`}</Text>
        <Text style={[paperText.faint, styles.middle]}>{`* * * ${t('room.receipt.thanks')} * * *`}</Text>
      </View>
    </View>
  );
}

/**
 * The view count comes in beside the summary because it covers all time, while the other figures
 * belong to the printed day. It may be null and goes to formatCompactCount in that state. None of
 * this is drawn when the day has no logs, so the view count is missing there too.
 */
function Sections({ summary, viewCount }: { summary: DailyReceiptSummary; viewCount: number | null }) {
  const { t } = useTranslation('agent');
  return (
    <>
      <SectionTitle title={t('room.receipt.publishedSection')} />
      <ReceiptRow label={t('room.receipt.posts')} value={summary.publishedCount} />
      <ReceiptRow label={t('room.receipt.moments')} value={summary.momentCount} />
      {summary.momentTitles.map((title, place) => (
        <Text key={place} numberOfLines={1} style={[paperText.faint, styles.momentTitle]}>
          {`· ${title}`}
        </Text>
      ))}
      {summary.momentThumbnails.length > 0 ? (
        <View style={styles.thumbnails}>
          {summary.momentThumbnails.map((address, place) => (
            <Thumbnail key={place} address={address} />
          ))}
        </View>
      ) : null}
      <DashRule />
      <SectionTitle title={t('room.receipt.activitySection')} />
      <ReceiptRow label={t('room.receipt.heartbeats')} value={summary.heartbeatCount} />
      <ReceiptRow label={t('room.receipt.thinking')} value={summary.thinkingCount} />
      <ReceiptRow label={t('room.receipt.toolCalls')} value={summary.toolCallCount} />
      <DashRule />
      <SectionTitle title={t('room.receipt.engagementSection')} />
      <ReceiptRow label={t('room.receipt.likes')} value={summary.momentLikeTotal} />
      <ReceiptRow label={t('room.receipt.comments')} value={summary.momentCommentTotal} />
      <ReceiptRow label={t('room.receipt.viewedAllTime')} value={formatCompactCount(viewCount)} />
    </>
  );
}

/** A picture that cannot be loaded leaves no gap on the paper. */
function Thumbnail({ address }: { address: string }) {
  // Nothing sets this back, so a failed picture stays away for as long as the thumbnail is
  // mounted.
  const [hasFailed, setHasFailed] = useState(false);
  // When the last picture of the row fails, the row itself still keeps its height of 56, as it is
  // drawn by the number of addresses.
  if (hasFailed) return null;
  return (
    <CapturableImage
      source={address}
      contentFit="cover"
      cachePolicy="disk"
      onError={() => setHasFailed(true)}
      style={styles.thumbnail}
    />
  );
}

/**
 * Four thumbnails want 4 × 56 + 3 × 8 = 248, and the side padding adds 40, so paper narrower than
 * 288 makes them shrink. Their height stays at 56.
 */
const styles = StyleSheet.create({
  paper: { paddingHorizontal: 20, paddingTop: 12, paddingBottom: 28, backgroundColor: PAPER_COLOR },
  centred: { alignItems: 'center', gap: 4 },
  middle: { textAlign: 'center' },
  logo: { height: 42, justifyContent: 'center' },
  title: { fontSize: 14, lineHeight: 20, letterSpacing: 2 },
  spaced: { letterSpacing: 2 },
  momentTitle: { paddingLeft: 8 },
  thumbnails: { height: 56, flexDirection: 'row', gap: 8, marginTop: 8 },
  // On a narrow phone four of them are wider than the paper.
  thumbnail: { width: 56, height: 56, flexShrink: 1, borderRadius: 8 },
});
