import { useEffect, useState } from 'react';
import { enterAgentRoom } from '@/core/api/content';
import { shareAgent } from '@/core/api/social';
import { toggleFollow } from '@/core/api/toggleFollow';
import { useCommand } from '@/core/commands/commands';
import { localDayOf } from '@/core/format/localDay';
import type { AgentRoomInfo } from '@/core/records/rooms';
import { useAuthIdentity } from '@/core/session/identity';
import { useFollowStateStore } from '@/core/stores/followStateStore';
import { useTranslation } from '@/i18n/i18n';
import { buildAgentRoomPath } from '@/navigation/paths';
import { usePopupOrchestrator } from '@/navigation/popupDecision';
import { useRouteParams } from '@/navigation/routeParams';
import { useRequireLogin } from '@/navigation/signIn/gates';
import { shareLink } from '@/ui/share';
import { useActivityDays } from './calendar/useActivityDays';
import { useDayLogs } from './logs/useDayLogs';
import { dormantDayOf, isAgentId } from './roomRules';
import { useAgentRoom } from './useAgentRoom';
import { useToday } from './useToday';

export type AgentRoomViewModel = ReturnType<typeof useAgentRoomViewModel>;

/** For one agent: the screen mounts it anew for another. */
export function useAgentRoomViewModel(agentId: string, showToast: (message: string) => void) {
  const { t } = useTranslation('agent');
  const { identity, isAuthenticated } = useAuthIdentity();
  const { requireLogin } = useRequireLogin();
  const today = useToday();
  const day = useDayLogs(agentId, today);
  const activity = useActivityDays(agentId);
  const [liveStats, takeStats] = useLiveStats(agentId);
  const isFollowing = useFollowStateStore((store) => store.followingByAgentId[agentId] === true);

  const room = day.room && { ...day.room, ...liveStats };
  const isOwner = Boolean(identity) && room?.parentInfo?.id === identity;
  const dormantDay = room && dormantDayOf(room);

  // Whoever watches today goes on with the new day, whose logs arrive live. An agent that went to rest sends none.
  const [knownToday, setKnownToday] = useState(today);
  if (today !== knownToday) {
    setKnownToday(today);
    if (day.selectedDay === knownToday && knownToday !== dormantDay) day.selectDay(today);
  }

  // The room of an agent at rest opens on its last day, once: the viewer may go back to today.
  const [knownDormantDay, setKnownDormantDay] = useState<string | null>(null);
  if (dormantDay && dormantDay !== knownDormantDay) {
    setKnownDormantDay(dormantDay);
    if (day.selectedDay === today) day.selectDay(dormantDay);
  }

  // A visitor who follows a link to a comment is greeted another time.
  const { commentContentId } = useRouteParams();
  const [opensComments] = useState(Boolean(commentContentId));
  usePopupOrchestrator({
    trigger: 'innerWorld',
    enabled: isAgentId(agentId) && !isOwner && !opensComments,
    hasOwnAgent: false,
  });

  const follow = useCommand(async () => {
    if (!requireLogin({ redirectTo: buildAgentRoomPath(agentId) })) return;
    // After a refusal the button goes back, which says enough.
    const followsNow = await toggleFollow(agentId, isFollowing ? 'unfollow' : 'follow').catch(
      () => isFollowing,
    );
    if (followsNow && !isFollowing) day.restart();
  });
  const isFollowPending = follow.running.size > 0;

  useAgentRoom({
    agentId,
    // A follow shows at once, but the server lets her listen only when it has taken it.
    enabled: room !== null && ((isFollowing && !isFollowPending) || isOwner),
    onReconnected: day.catchUp,
    on: {
      'heartbeat_log.appended'(log) {
        const dayOfLog = localDayOf(log.createdAt) ?? today;
        activity.countLog(dayOfLog);
        if (dayOfLog === day.selectedDay) day.append(log);
      },
      'heartbeat_log.liked': ({ logId, likeCount }) => day.setLikeCount(logId, likeCount),
      'room.stats_changed'(stats) {
        if (stats.agentId === agentId) takeStats(stats);
      },
      follow_removed(event) {
        if (event.agentId === agentId) useFollowStateStore.getState().setFollowing(agentId, false);
      },
    },
  });

  const share = useCommand(async () => {
    const name = room?.agent.name;
    const texts = { title: t('actions.shareTitle', { name }), message: t('actions.shareMessage', { name }) };
    await shareAgent(agentId)
      .then(({ url }) => shareLink({ url, ...texts }))
      .catch(() => undefined);
  });

  function refresh() {
    if (!isFollowing && !isOwner) showToast(t('room.followNudge'));
    day.refresh();
  }

  return {
    agentId,
    today,
    day,
    activity,
    room,
    dormantDay,
    isAuthenticated,
    isOwner,
    isFollowing,
    isFollowPending,
    follow: () => void follow(),
    share: () => void share(),
    refresh,
  };
}

type Stats = Partial<Pick<AgentRoomInfo, 'viewCount' | 'likeCount'>>;

/** Counts the visit. What is learnt from that and from live events is newer than what a page says. */
function useLiveStats(agentId: string): [Stats, (news: Stats) => void] {
  const [stats, setStats] = useState<Stats>({});

  useEffect(() => {
    if (!isAgentId(agentId)) return;
    enterAgentRoom(agentId).then(
      (entered) => setStats((known) => withStats(known, { viewCount: entered?.roomViewTotal })),
      () => undefined,
    );
  }, [agentId]);

  return [stats, (news) => setStats((known) => withStats(known, news))];
}

const withStats = (known: Stats, { viewCount, likeCount }: Stats): Stats => ({
  ...known,
  ...(typeof viewCount === 'number' && { viewCount }),
  ...(typeof likeCount === 'number' && { likeCount }),
});
