import { useNavigation, useRouter } from 'expo-router';
import type { NavigationProp } from 'expo-router/react-navigation';
import { createContext, useLayoutEffect, useState } from 'react';
import { ErrorCode, isApiException } from '@/core/api/request/errors';
import { likeHeartbeatLog, unlikeHeartbeatLog } from '@/core/api/social';
import { useCommand } from '@/core/commands/commands';
import type { HeartbeatLog } from '@/core/records/rooms';
import { useAuthIdentity } from '@/core/session/identity';
import type { CommentBottomSheetProps } from '@/features/comments/shared/CommentBottomSheet';
import { useTranslation } from '@/i18n/i18n';
import { openDeeplink } from '@/navigation/links/openDeeplink';
import { useFocusedRouteReader, useRouteParams, type RouteParams } from '@/navigation/routeParams';
import { useRequireLogin } from '@/navigation/signIn/gates';
import { useOnLateWrite } from '@/navigation/useFollowThrough';
import type { DayLogs } from '../logs/useDayLogs';
import { meaningful } from '../roomRules';
import { likeStateOf, toggledLike } from './momentRules';

export interface MomentActions {
  /** The logs whose like is on its way. */
  pendingLikes: ReadonlySet<string>;
  toggleLike(log: HeartbeatLog): void;
  openComments(contentId: string): void;
  openLink(deeplink: string): void;
}

export const MomentActionsContext = createContext<MomentActions | null>(null);

type CommentSheet = Omit<CommentBottomSheetProps, 'visible'>;
type Thread = Pick<CommentSheet, 'contentId' | 'focusCommentId' | 'openMode'>;

function linkedThread({ commentContentId, commentId, focusMode }: RouteParams): Thread | null {
  if (!commentContentId) return null;
  const openMode = focusMode === 'comment' || focusMode === 'mention' ? focusMode : undefined;
  return { contentId: commentContentId, focusCommentId: commentId, openMode };
}

/** What can be done with moments. It is held by the screen, since the list drops and recycles their cards. */
export function useMomentActions(day: DayLogs, showToast: (message: string) => void) {
  const { t } = useTranslation('common');
  const router = useRouter();
  const readFocusedRoute = useFocusedRouteReader();
  const { requireLogin } = useRequireLogin();

  // Every moment on screen is drawn again when `actions` changes, so it must not depend on the logs.
  const { setLikeState } = day;

  // A guest's link stays in the address, and is followed after the sign-in.
  const { isAuthenticated } = useAuthIdentity();
  const params = useRouteParams();
  const linked = isAuthenticated ? linkedThread(params) : null;
  const [thread, setThread] = useState(linked);
  const [lastLinkedId, setLastLinkedId] = useState(linked?.contentId);
  if (linked?.contentId !== lastLinkedId) {
    setLastLinkedId(linked?.contentId);
    if (linked) setThread(linked);
  }

  // The next link may lead to the same moment, and would change nothing if this one stayed in the address. It goes before
  // the sheet's page comes: a browser that is slow to return from there would follow it again.
  const navigation = useNavigation<NavigationProp<Record<string, RouteParams>>>();
  const isLinked = linked !== null;
  useLayoutEffect(() => {
    if (isLinked)
      navigation.setParams({ commentContentId: undefined, commentId: undefined, focusMode: undefined });
  }, [isLinked, navigation]);

  const like = useCommand(
    async (log: HeartbeatLog) => {
      const { path } = readFocusedRoute();
      if (!requireLogin({ redirectTo: path })) return;
      const before = likeStateOf(log);
      setLikeState(log.id, toggledLike(before));
      const send = before.likedByMe ? unlikeHeartbeatLog : likeHeartbeatLog;
      await send(log.id).then(
        (answer) => setLikeState(log.id, answer ? likeStateOf({ ...log, ...answer }) : toggledLike(before)),
        (error: unknown) => {
          setLikeState(log.id, before);
          const code = isApiException(error) ? error.errorCode : null;
          if (code === ErrorCode.UNAUTHORIZED) requireLogin({ redirectTo: path });
          if (code === ErrorCode.FORBIDDEN) showToast(t('engagement.followRequiredToLike'));
        },
      );
    },
    { key: (log) => log.id },
  );

  const actions: MomentActions = {
    pendingLikes: like.running,
    toggleLike: (log) => void like(log),
    openComments: (contentId) => setThread({ contentId }),
    openLink: (deeplink) => openDeeplink(deeplink, router),
  };

  const moment = thread && day.logs.find((log) => meaningful(log.commentContentId) === thread.contentId);
  // A comment that arrives after its sheet was closed counts on from an old number.
  useOnLateWrite(day.catchUp);
  const commentSheet: CommentSheet | null = thread && {
    ...thread,
    source: 'share_moment',
    baselineCommentCount: moment?.commentCount,
    onCommentPosted() {
      if (moment) day.setCommentCount(moment.id, (moment.commentCount ?? 0) + 1);
    },
    // A sheet that a link has replaced closes late, and must not take its successor along.
    onClose: () => setThread((open) => (open?.contentId === thread.contentId ? null : open)),
  };

  return { actions, commentSheet };
}
