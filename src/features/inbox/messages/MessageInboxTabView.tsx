/*
 * Shows one scope's messages as a paged list with loading, empty and error states, and opens a
 * comment sheet for replies. The view model supplies the list and the actions on its rows, while
 * `useSeenRows` turns what is on screen into calls that mark messages read. The tabs are meant to
 * lie on top of each other, so an inactive one is made invisible and untouchable instead of being
 * removed.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { succeeded } from '@/core/api/loadState';
import { failureText } from '@/core/api/request/errors';
import type { MessageInboxItem } from '@/core/records/inbox';
import { CommentBottomSheet } from '@/features/comments/shared/CommentBottomSheet';
import { useTranslation } from '@/i18n/i18n';
import { useRequireLogin } from '@/navigation/signIn/gates';
import { HOLDS_ROWS } from '@/platform/scrolling/flashList';
import { SHORT_DRAW_DISTANCE } from '@/ui/lists/drawDistance';
import { PagedListView } from '@/ui/lists/PagedListView';
import { EmptyStateView } from '@/ui/states/EmptyStateView';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { MessageInboxItemView } from './row/MessageInboxItemView';
import { kindOf, replyRequestOf, type ReplyRequest } from './row/rowRules';
import { useMessageInboxTabViewModel, type ScopeTabOptions } from './useMessageInboxTabViewModel';
import { useSeenRows } from './useSeenRows';

interface MessageInboxTabViewProps extends ScopeTabOptions {
  bottomContentInset: number;
}

/** One scope's list. It stays drawn while another is selected, and so keeps its scroll position. */
export function MessageInboxTabView({ bottomContentInset, ...tab }: MessageInboxTabViewProps) {
  const { t } = useTranslation('inbox');
  const { requireLogin } = useRequireLogin();
  // `tab` is everything but the inset, so whatever `ScopeTabOptions` holds reaches the view model
  // unchanged.
  const { list, markVisibleRead, followBack, toggleCommentLike } = useMessageInboxTabViewModel(tab);
  const { result, items } = list;
  // Gets `tab.active` because an inactive tab stays mounted, so being mounted does not mean its
  // rows are seen. The props it returns are spread into the list.
  const seenRows = useSeenRows(items, tab.active, markVisibleRead);
  // One sheet serves all rows. Null means closed, and closing unmounts it, so the next reply
  // starts with a new sheet.
  const [reply, setReply] = useState<ReplyRequest | null>(null);

  // Covers a first load that failed and a later refresh that failed after a success. It is used
  // only in the list's empty component, so with rows present a failed refresh does not replace
  // them.
  const failure = result.kind === 'error' ? result.error : succeeded(result) && result.refreshError;
  // The like reaches the view model only when `requireLogin` returns true.
  const like = (message: MessageInboxItem) => {
    if (requireLogin()) toggleCommentLike(message);
  };
  // Apart from the list, which is new with every page: a new function would draw all rows anew.
  const renderMessage = ({ item }: { item: MessageInboxItem }) => (
    <MessageInboxItemView
      message={item}
      onFollowBack={followBack}
      onReplyComment={(message) => setReply(replyRequestOf(message))}
      onToggleCommentLike={like}
    />
  );
  // Before the first result, the active tab shows a loading view and an inactive one draws nothing
  // inside its frame. Every other result, an error included, mounts the list.
  return (
    <View aria-hidden={!tab.active} style={[StyleSheet.absoluteFill, !tab.active && styles.hidden]}>
      {result.kind === 'loading' ? (
        tab.active && <LoadingView testID="message-inbox-loading" />
      ) : (
        <PagedListView
          {...seenRows}
          // A failure shows inside the list, which can still be pulled.
          list={result.kind === 'error' ? { ...list, result: { kind: 'success', data: [] } } : list}
          keyExtractor={(message) => message.id}
          getItemType={kindOf}
          renderItem={renderMessage}
          drawDistance={SHORT_DRAW_DISTANCE}
          maintainVisibleContentPosition={HOLDS_ROWS}
          ListEmptyComponent={
            failure ? (
              <ErrorView
                message={failureText(failure, t('common:states.error'))}
                onRetry={() => void list.retry()}
                testID="message-inbox-error"
              />
            ) : (
              <EmptyStateView variant="inbox" title={t('states.empty')} testID="empty-inbox" />
            )
          }
          contentContainerStyle={{ paddingBottom: bottomContentInset }}
          testID="message-list"
        />
      )}
      {reply && <CommentBottomSheet visible {...reply} onClose={() => setReply(null)} />}
    </View>
  );
}

/**
 * Opacity alone would leave the invisible tab catching touches meant for the one beneath it, hence
 * `pointerEvents`. The layout is kept, unlike with `display: 'none'`, and `aria-hidden` on the
 * same view hides it from screen readers.
 */
const styles = StyleSheet.create({ hidden: { opacity: 0, pointerEvents: 'none' } });
