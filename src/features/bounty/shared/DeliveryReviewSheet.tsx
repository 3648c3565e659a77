import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Lane } from '@/core/commands/commands';
import { useTranslation } from '@/i18n/i18n';
import { buildAgentChatPath } from '@/navigation/paths';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { ReviewActions } from '../review/ReviewActions';
import { ReviewContent } from '../review/ReviewContent';
import { useOrderReviewViewModel } from '../review/useOrderReviewViewModel';
import { useReasonEditor } from '../review/useReasonEditor';

interface DeliveryReviewSheetProps {
  /** Both are from `useReviewedOrder`. */
  orderId: string;
  decisions: Lane;
  title?: string;
  /** Keep the sheet mounted while it is hidden: it holds the loaded order and an unfinished reason. */
  visible: boolean;
  onClose: () => void;
  /** Called when the delivery was accepted, before `onClose`. */
  onResolved?: () => void;
}

/** Shows the delivery of an order, and lets its buyer or issuer accept it, send it back or appeal. */
export function DeliveryReviewSheet(props: DeliveryReviewSheetProps) {
  // The key drops an unfinished reason or an error when the order changes.
  return <SheetOfOrder key={props.orderId} {...props} />;
}

function SheetOfOrder({ orderId, decisions, title, visible, onClose, onResolved }: DeliveryReviewSheetProps) {
  const { t } = useTranslation('bounty');
  const router = useRouter();
  const review = useOrderReviewViewModel(orderId, decisions, visible);
  const editor = useReasonEditor(review);
  const { result } = review;
  const heading = title ?? t('orders.review.title');

  // A new delivery may have arrived while the sheet was hidden.
  const wasVisible = useRef(visible);
  const readAgain = useEffectEvent(() => void review.reload());
  useEffect(() => {
    if (visible && !wasVisible.current) readAgain();
    wasVisible.current = visible;
  }, [visible]);
  useOnFocusReturn(() => {
    if (visible) void review.reload();
  });

  const confirm = async () => {
    if (!(await review.confirm())) return;
    onResolved?.();
    onClose();
  };
  const openChat = (agentId: string) => {
    onClose();
    // If this chat is the current screen, `navigate` does nothing and only the sheet closes.
    router.navigate(buildAgentChatPath(agentId));
  };

  return (
    <BottomSheet
      visible={visible}
      label={heading}
      handle="dragsHandle"
      maxHeightShare={0.9}
      onClose={onClose}
      style={styles.sheet}
    >
      {result.kind === 'success' ? (
        <>
          <ReviewContent order={result.data} title={heading} onChat={openChat} />
          <ReviewActions
            order={result.data}
            review={review}
            editor={editor}
            onConfirm={() => void confirm()}
          />
        </>
      ) : (
        <View style={styles.waiting}>
          {result.kind === 'loading' ? (
            <LoadingView />
          ) : (
            <ErrorView
              message={t('orders.review.loadFailed')}
              retryLabel={t('orders.review.retry')}
              onRetry={() => void review.reload()}
            />
          )}
        </View>
      )}
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  // The scroll view has the margins instead: a game in the delivery takes all touches, so users scroll beside
  // it.
  sheet: { paddingTop: 0, paddingHorizontal: 0 },
  waiting: { height: 220 },
});
