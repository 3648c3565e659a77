/*
 * Shows an agent's room for one day: a header card with a calendar, the day's log and a row of
 * actions. The route's id goes to the view model, whose room and day decide between spinner,
 * failure and the room itself. Picking a day in the calendar calls selectDay on the model, and the
 * new logs come back down to the list. Actions on single moments reach the rows through a context,
 * while the comment sheet and the toast are drawn beside the body.
 */
import { useRouter } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { failureText } from '@/core/api/request/errors';
import type { AgentRoomInfo } from '@/core/records/rooms';
import { CommentBottomSheet } from '@/features/comments/shared/CommentBottomSheet';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { useRouteParams } from '@/navigation/routeParams';
import { AgentAppHeader } from '@/ui/headers/AgentAppHeader';
import { useProfileOverlay } from '@/ui/people/ProfileOverlay';
import { Spinner } from '@/ui/states/Spinner';
import { useToast } from '@/ui/useToast';
import { AgentRoomBottomActions } from './AgentRoomBottomActions';
import { AgentRoomKLogHeaderCard } from './AgentRoomKLogHeaderCard';
import { AgentRoomLogList } from './logs/AgentRoomLogList';
import { MomentActionsContext, useMomentActions } from './moments/useMomentActions';
import { AgentRoomNoticeCard } from './notice/AgentRoomNoticeCard';
import { AgentRoomPrintReceiptModal } from './receipt/AgentRoomPrintReceiptModal';
import { RoomFailure } from './RoomFailure';
import { glassCard, RoomColors } from './roomLook';
import { isAgentId } from './roomRules';
import { useAgentRoomViewModel, type AgentRoomViewModel } from './useAgentRoomViewModel';

/** What an agent did on one day, live for its followers and its owner. */
export function AgentRoomScreen() {
  // A missing id becomes an empty string and is treated like other ids; the failure message is
  // where a malformed one is told apart.
  const { id = '' } = useRouteParams();
  // The key remounts the room when the id changes, so the day, an open sheet or a toast of one
  // agent is not carried over to the next.
  return <AgentRoom key={id} agentId={id} />;
}

/**
 * Holds what must outlive a change between loading, failure and room: the view model, the toast
 * and the moment actions.
 */
function AgentRoom({ agentId }: { agentId: string }) {
  const { t } = useTranslation('agent');
  const router = useRouter();
  const { top } = useSafeAreaInsets();
  const { showToast, toast } = useToast();
  const model = useAgentRoomViewModel(agentId, showToast);
  const { room, day } = model;
  const { actions, commentSheet } = useMomentActions(day, showToast);
  const goBack = () => goBackOrReplace(router);

  // The id is checked first, because for a malformed one the reason lies in the link and not in a
  // request. Without a recorded failure the room counts as unavailable.
  const failureMessage = () => {
    if (!isAgentId(agentId)) return t('room.invalidId');
    return day.failure ? failureText(day.failure, t('room.loadFailed')) : t('room.unavailable');
  };

  // Called as a function and not used as a component: a component defined in here would be a new
  // type on each render, and React would remount the whole room.
  const renderBody = () => {
    // Has to come before the check for a room, or a first load that has no room yet would show the
    // failure view.
    if (day.isLoading) {
      // The answer may never come, so the way back is there already.
      return (
        <>
          <AgentAppHeader appId="k_log" agentId={agentId} onBack={goBack} />
          <Spinner color={RoomColors.textMuted} style={styles.fill} />
        </>
      );
    }
    // The failure view gets its own way back, since the header is not drawn in this case. Retrying
    // restarts the day.
    if (!room) return <RoomFailure message={failureMessage()} onRetry={day.restart} onBack={goBack} />;
    return (
      <MomentActionsContext value={actions}>
        <RoomView model={model} room={room} onBack={goBack} />
      </MomentActionsContext>
    );
  };

  // The sheet is keyed by its content, so opening the comments of another moment starts a fresh
  // sheet and does not keep a half-written comment from the one before.
  return (
    <View style={[styles.page, { paddingTop: top }]} testID="agent-room-screen">
      {renderBody()}
      {/* Apart from the room, which is drawn anew while somebody writes. */}
      {commentSheet ? <CommentBottomSheet key={commentSheet.contentId} visible {...commentSheet} /> : null}
      {toast}
    </View>
  );
}

interface RoomViewProps {
  model: AgentRoomViewModel;
  room: AgentRoomInfo;
  onBack: () => void;
}

/**
 * The room once it is there. It passes the model's values and actions on to the header, the log
 * and the buttons, and keeps no state but the open receipt.
 */
function RoomView({ model, room, onBack }: RoomViewProps) {
  // The dormant day serves twice: the calendar is told of it, and the notice appears under the log
  // when that day is the selected one.
  const { agentId, today, day, activity, dormantDay, isOwner } = model;
  const { openAgentProfile } = useProfileOverlay();
  // Opening is up to the owner's print button, and the modal is drawn just while isOwner holds as
  // well, so it goes away if ownership ends while it is open.
  const [isReceiptOpen, setIsReceiptOpen] = useState(false);

  // The list is keyed by the time the day was read, so a new reading mounts a new list, while
  // loading more under the same time keeps the scroll position. The notice is the list's footer
  // and scrolls with the entries.
  return (
    <>
      <AgentAppHeader appId="k_log" agentId={agentId} onBack={onBack} />
      <AgentRoomKLogHeaderCard
        agent={room.agent}
        selectedDay={day.selectedDay}
        todayKey={today}
        dormantDayKey={dormantDay}
        activityDays={activity.counts}
        onSelectDay={day.selectDay}
        onVisibleRangeChange={activity.request}
        onAvatarPress={() => openAgentProfile(room.agent.id)}
      />
      <View style={styles.content}>
        <AgentRoomLogList
          // A new list opens at its newest entry.
          key={day.readAtMs}
          logs={day.logs}
          loadingMore={day.isLoadingMore}
          refreshing={day.isRefreshing}
          footer={dormantDay === day.selectedDay ? <AgentRoomNoticeCard room={room} /> : null}
          onLoadMore={day.loadMore}
          onRefresh={model.refresh}
        />
      </View>
      <AgentRoomBottomActions
        isOwner={isOwner}
        isAuthenticated={model.isAuthenticated}
        followedByMe={model.isFollowing}
        followPending={model.isFollowPending}
        onFollowPress={model.follow}
        onSharePress={model.share}
        onPrintReceiptPress={() => setIsReceiptOpen(true)}
      />
      {isOwner && isReceiptOpen ? (
        <AgentRoomPrintReceiptModal
          agentId={agentId}
          agentName={room.agent.name ?? ''}
          viewCount={room.viewCount ?? null}
          todayKey={today}
          onClose={() => setIsReceiptOpen(false)}
        />
      ) : null}
    </>
  );
}

/**
 * The content takes the height left between header and buttons, which gives the log a bounded area
 * to scroll in. Its flex and margin follow the spread glass look and so override it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: RoomColors.pageBackground },
  fill: { flex: 1 },
  content: { ...glassCard, flex: 1, marginTop: 8 },
});
