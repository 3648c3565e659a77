/*
 * Shows a conversation as a list that starts at its newest message, with an error, an empty state,
 * a spinner or a jump button around it as the view model's flags demand. ChatContentView owns the
 * outer area and reacts to its changes of height, while MessageList sets up the rows, the paging
 * and the spacing. Both read which message's card has the keyboard: the outer view scrolls that
 * card into sight, and the list tells useListEnd when typing happens above the newest message.
 * They share listRef, which the view model supplies.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View, type ViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ChatMessage } from '@/core/records/chat';
import { FlashList } from '@/platform/scrolling/flashList';
import { DISMISS_ON_DRAG } from '@/platform/text/keyboard';
import { ArrowDownIcon } from '@/ui/icons/line';
import { useListEnd } from '@/ui/lists/useListEnd';
import { ErrorView } from '@/ui/states/ErrorView';
import { Spinner } from '@/ui/states/Spinner';
import { cardShadow, Colors, InkBlack, inkBlackAlpha, Radius, Spacing, Typography } from '@/ui/tokens';
import { ChatMessageItemView, type MessageItemOptions } from '../messages/ChatMessageItemView';
import { ChatMessageHintView } from '../shared/ChatMessageHintView';
import type { ChatTimelineViewModel } from '../shared/chatTimelineViewModel';
import { computeShowTimestampIds } from '../shared/computeShowTimestampIds';
import { useMessageBeingTypedOn } from './cardTyping';

/**
 * Kept outside the component so that the list gets the same object on every render.
 */
const FROM_THE_END = { startRenderingFromBottom: true };

type TimelineMembers = Pick<
  ChatTimelineViewModel,
  | 'messages'
  | 'failedMessageIds'
  | 'messageHint'
  | 'hasInitialFetchResolved'
  | 'loadError'
  | 'reload'
  | 'hasMore'
  | 'loadingMore'
  | 'loadMore'
  | 'listRef'
  | 'showJumpToLatest'
  | 'scrollToLatest'
  | 'handleNearBottomChange'
>;

/**
 * The timeline's part of the view model and the options of a message row arrive as flat props, so
 * the whole set can be spread into MessageList.
 */
interface ChatContentViewProps extends TimelineMembers, MessageItemOptions, Pick<ViewProps, 'onTouchEnd'> {
  topInset: number;
  /** The room of what stands under the timeline. */
  bottomOffset: number;
  /**
   * Rendered once the first fetch has resolved without messages or an error. Until then the area
   * stays blank, so a conversation that is still loading doesn't look like one that hasn't begun.
   */
  emptyState: ReactNode;
}

/** The messages of a conversation, the newest at the bottom. */
export function ChatContentView(props: ChatContentViewProps) {
  const { messages, hasInitialFetchResolved, loadError, reload, showJumpToLatest, scrollToLatest } = props;
  const hasMessages = messages.length > 0;
  const typedOnId = useMessageBeingTypedOn();
  const { listRef } = props;

  // Reckoned here: the list learns only later how much room the keyboard has left it.
  const keepTypedCardInSight = (height: number) => {
    const list = listRef.current;
    // When no card is typed on, typedOnId is null and matches no message. The index is then -1 and
    // the scroll is skipped, as it is for a row that the list has no layout for.
    const index = messages.findIndex(({ id }) => id === typedOnId);
    const row = index < 0 ? undefined : list?.getLayout(index);
    if (!list || !row) return;
    // Puts the row's lower edge on the lower edge of the area. With a first item offset of 0, a
    // row at y 900 that is 200 high and an area of 500, the offset is 600, so the window covers
    // 600 to 1100 and the row ends exactly at its bottom.
    list.scrollToOffset({ offset: list.getFirstItemOffset() + row.y + row.height - height });
  };

  // A change of bottomOffset changes the margin and with it the height of this view, so onLayout
  // fires and the typed card is brought back into sight. The spinner and the jump button come
  // after the list and float over it, taking no room from the rows.
  return (
    <View
      onLayout={({ nativeEvent }) => keepTypedCardInSight(nativeEvent.layout.height)}
      onTouchEnd={props.onTouchEnd}
      style={[styles.area, { marginBottom: props.bottomOffset }]}
    >
      {loadError ? (
        <View style={styles.area}>
          <ErrorView message={loadError} onRetry={() => void reload()} />
        </View>
      ) : null}
      {hasMessages ? <MessageList {...props} /> : null}
      {!hasMessages && hasInitialFetchResolved && !loadError ? props.emptyState : null}
      {props.loadingMore ? (
        <View style={[styles.floating, styles.spinner]}>
          <Spinner size="small" color={inkBlackAlpha(0.5)} />
        </View>
      ) : null}
      {hasMessages && showJumpToLatest ? (
        <Pressable
          role="button"
          aria-label="Jump to latest message"
          hitSlop={8}
          onPress={() => scrollToLatest(true)}
          style={[styles.floating, styles.latest]}
        >
          <ArrowDownIcon size={14} color={InkBlack} />
          <Text style={styles.latestLabel}>Latest</Text>
        </Pressable>
      ) : null}
    </View>
  );
}

/**
 * These helpers stand outside the component so that their identity survives a render.
 */
const idOf = ({ id }: ChatMessage) => id;
const sideOf = ({ direction }: ChatMessage) => direction;
/** Rows of one kind are reused for each other, which changes the least. */
const kindOf = ({ direction, messageType }: ChatMessage) => `${direction}:${messageType}`;

/**
 * Mounted only when there are messages, so the list has rows from its first render and can start
 * at the last of them.
 */
function MessageList(props: ChatContentViewProps) {
  const { messages, failedMessageIds, messageHint, hasMore, loadingMore, loadMore, listRef, topInset } =
    props;
  const { handleNearBottomChange, agentId, agentMessageVariant, onLongPressMessage, onRetryMessage } = props;
  const insets = useSafeAreaInsets();
  const typedOnId = useMessageBeingTypedOn();
  // False when nothing is typed on and also when the newest message is, because that card already
  // stands at the end. Only a field in another message turns off the last argument of useListEnd
  // below.
  const isTypingAbove = typedOnId !== null && typedOnId !== messages.at(-1)?.id;
  const end = useListEnd(listRef, handleNearBottomChange, !isTypingAbove);
  // Computed over the whole list rather than in each row, since the choice of timestamps takes all
  // messages and their sides. Rows then just look up their id.
  const timestampIds = computeShowTimestampIds(messages, sideOf);

  // Props written after the spread win over any of the same name from useListEnd, so a new one
  // here can silently replace its handler. The start handler is left out while a page is loading
  // or when none is left, which keeps one scroll to the top from asking for several pages. Taps
  // that a row handles leave the keyboard open.
  return (
    <FlashList
      {...end}
      ref={listRef}
      testID="chat-timeline"
      data={messages}
      keyExtractor={idOf}
      getItemType={kindOf}
      renderItem={({ item, index }) => (
        // The inset belongs to the conversation's first message. In a header, an older page would show through it
        // before it is measured, and the list would keep that row in place and let the others jump.
        // The room under the newest isn't a footer's either: the list aligns its rows with the window's end, and a
        // short conversation would stand on the composer once that gets lower.
        <View
          style={[
            index === 0 && !hasMore && { paddingTop: topInset },
            index === messages.length - 1 && styles.newest,
          ]}
        >
          <ChatMessageItemView
            msg={item}
            isFailed={failedMessageIds.has(item.id)}
            showTimestamp={timestampIds.has(item.id)}
            agentId={agentId}
            agentMessageVariant={agentMessageVariant}
            onLongPressMessage={onLongPressMessage}
            onRetryMessage={onRetryMessage}
          />
        </View>
      )}
      ItemSeparatorComponent={Gap}
      ListFooterComponent={messageHint ? <ChatMessageHintView {...messageHint} /> : null}
      contentContainerStyle={{
        paddingLeft: Math.max(insets.left, Spacing.lg),
        paddingRight: Math.max(insets.right, Spacing.lg),
      }}
      maintainVisibleContentPosition={FROM_THE_END}
      onStartReached={hasMore && !loadingMore ? loadMore : undefined}
      onStartReachedThreshold={0.15}
      keyboardDismissMode={DISMISS_ON_DRAG}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
    />
  );
}

/**
 * The gap depends on both neighbours: messages from the same side stand closer together than those
 * where the side changes. The list puts separators between rows only, so the space under the
 * newest message comes from its own padding.
 */
function Gap({ leadingItem, trailingItem }: { leadingItem: ChatMessage; trailingItem: ChatMessage }) {
  return (
    <View style={leadingItem.direction === trailingItem.direction ? styles.sameSide : styles.otherSide} />
  );
}

/**
 * With box-none the area itself takes no touches but its children do. The spinner takes none at
 * all, so the list can still be scrolled through it.
 */
const styles = StyleSheet.create({
  area: { flex: 1, pointerEvents: 'box-none' },
  newest: { paddingBottom: Spacing.lg },
  sameSide: { height: Spacing.sm },
  otherSide: { height: Spacing.lg },
  floating: {
    ...cardShadow,
    position: 'absolute',
    alignSelf: 'center',
    padding: Spacing.sm,
    borderRadius: Radius.pill,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: Colors.border,
    backgroundColor: Colors.surfaceElevated,
  },
  spinner: { top: Spacing.xxl, pointerEvents: 'none' },
  latest: {
    bottom: Spacing.lg,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.xs,
    paddingHorizontal: Spacing.md,
  },
  latestLabel: { ...Typography.Caption, color: InkBlack },
});
