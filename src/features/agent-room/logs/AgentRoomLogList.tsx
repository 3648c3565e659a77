/*
 * Turns a day's logs into groups, flattens these into heading and entry rows, and draws them in a
 * recycling list that opens at its bottom. Older logs are asked for when the reader nears the top,
 * and a spinner stands there while they load. The hook for the list's end tells whether the reader
 * is near it, and that decides whether the button to the latest log shows. The logs themselves and
 * the loading of them belong to the owner.
 */
import type { FlashListRef } from '@shopify/flash-list';
import { useRef, useState, type ReactElement } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { HeartbeatLog } from '@/core/records/rooms';
import { useTranslation } from '@/i18n/i18n';
import { FlashList } from '@/platform/scrolling/flashList';
import { ArrowDownIcon } from '@/ui/icons/line';
import { SHORT_DRAW_DISTANCE } from '@/ui/lists/drawDistance';
import { PullToRefresh } from '@/ui/lists/PullToRefresh';
import { useListEnd } from '@/ui/lists/useListEnd';
import { Spinner } from '@/ui/states/Spinner';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { cardShadow, Radius } from '@/ui/tokens';
import { momentLayoutOf } from '../moments/momentRules';
import { RoomColors, SHEET } from '../roomLook';
import { GroupCardEntry, GroupCardHeading } from './AgentRoomLogGroupCard';
import { buildHeartbeatLogGroups, rowsOf, type LogRow } from './logGroups';

/**
 * Kept outside the component, so the list gets the same object on each render.
 */
const FROM_THE_END = {
  startRenderingFromBottom: true,
  // For a reader who stands a little above the end, where no button leads to a log that arrives.
  autoscrollToBottomThreshold: 0.12,
  animateAutoScrollToBottom: false,
};

interface LogListProps {
  /** Oldest first. */
  logs: readonly HeartbeatLog[];
  /**
   * Concerns older logs and puts the spinner above the first row; refreshing drives the
   * pull-to-refresh control instead.
   */
  loadingMore: boolean;
  refreshing: boolean;
  footer: ReactElement | null;
  /**
   * Fired at the start of the list, not its end, because the oldest logs are at the top.
   */
  onLoadMore: () => void;
  onRefresh: () => void;
}

/** Rows of one type are recycled into each other. */
function typeOf(row: LogRow): string {
  // A heading carries no log, so it has to be told apart before the log's type is read.
  if (row.kind === 'heading') return row.kind;
  // Shared moments are split further by their layout, so that a row is reused only for a moment
  // laid out the same way.
  return row.log.type === 'share_moment' ? momentLayoutOf(row.log) : row.log.type;
}

const renderRow = ({ item }: { item: LogRow }) =>
  item.kind === 'heading' ? (
    <GroupCardHeading group={item.group} isFirst={item.isFirst} />
  ) : (
    <GroupCardEntry log={item.log} previous={item.previous} isLast={item.isLast} />
  );

/** The day's logs with the newest at the bottom, where the list opens and stays unless the reader has left it. */
export function AgentRoomLogList({
  logs,
  loadingMore,
  refreshing,
  footer,
  onLoadMore,
  onRefresh,
}: LogListProps) {
  const { t } = useTranslation('agent');
  const text = useTextStyles();
  // Used both by the hook that watches the end and by the jump button, so it must point at the
  // list below.
  const list = useRef<FlashListRef<LogRow>>(null);
  // Starts as false because the list opens at its end. It may still be true when the rows run out,
  // so the button also checks that there are any.
  const [hasLeftEnd, setHasLeftEnd] = useState(false);
  const end = useListEnd(list, (isNear) => setHasLeftEnd(!isNear));
  const rows = rowsOf(buildHeartbeatLogGroups(logs));
  // While an empty day is being refreshed it isn't known to be empty yet, so both the empty text
  // and the footer wait. With rows on screen a refresh hides nothing.
  const isAwaited = refreshing && rows.length === 0;

  const jumpToLatest = () => {
    // Takes the button away at the press, rather than when the animated scroll gets near the end.
    setHasLeftEnd(false);
    list.current?.scrollToEnd({ animated: true });
  };

  return (
    <>
      <FlashList
        {...end}
        ref={list}
        testID="agent-room-logs"
        data={rows}
        keyExtractor={(row) => row.key}
        getItemType={typeOf}
        renderItem={renderRow}
        drawDistance={SHORT_DRAW_DISTANCE}
        maintainVisibleContentPosition={FROM_THE_END}
        onStartReached={onLoadMore}
        onStartReachedThreshold={0.15}
        showsVerticalScrollIndicator={false}
        keyboardDismissMode="on-drag"
        contentContainerStyle={styles.content}
        refreshControl={
          <PullToRefresh refreshing={refreshing} onRefresh={onRefresh} color={RoomColors.textMuted} />
        }
        ListHeaderComponent={
          loadingMore ? (
            <Spinner color={RoomColors.textMuted} style={styles.older} />
          ) : (
            <View style={styles.edge} />
          )
        }
        ListEmptyComponent={
          isAwaited ? null : <Text style={[text.caption, styles.empty]}>{t('room.calendar.emptyDay')}</Text>
        }
        ListFooterComponent={footer && !isAwaited ? <View style={styles.footer}>{footer}</View> : null}
      />
      {hasLeftEnd && rows.length > 0 ? (
        <Pressable
          role="button"
          aria-label={t('common:buttons.jumpToLatest')}
          onPress={jumpToLatest}
          style={styles.jump}
        >
          <ArrowDownIcon size={14} color={RoomColors.textPrimary} />
          <Text style={text.captionStrong}>{t('common:buttons.jumpToLatest')}</Text>
        </Pressable>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 7, paddingTop: 7, paddingBottom: 16 },
  edge: { height: 1 },
  older: { marginBottom: 12 },
  empty: { paddingVertical: 32, textAlign: 'center', color: RoomColors.textMuted },
  footer: { paddingTop: SHEET.gap },
  jump: {
    ...cardShadow,
    shadowOpacity: 0.14,
    position: 'absolute',
    right: 12,
    bottom: 12,
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 12,
    borderRadius: Radius.pill,
    backgroundColor: '#FFFFFF',
  },
});
