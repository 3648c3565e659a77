/*
 * Lets the user report a comment: a press asks for confirmation, the answer sends the report, and
 * a toast tells how it went. `useCommentReport` holds that sequence and its state, and
 * `ReportFlag` only draws it.
 */
import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { submitFeedback } from '@/core/api/social';
import { useCommand } from '@/core/commands/commands';
import type { Id } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { useRequireLogin } from '@/navigation/signIn/gates';
import { showAlert } from '@/platform/screens/alert';
import { ReportIcon } from '@/ui/icons/line';
import { Colors, inkBlackAlpha } from '@/ui/tokens';

interface ReportFlagProps {
  commentId: Id;
  onToast?: (message: string) => void;
  testID?: string;
}

export function ReportFlag({ commentId, onToast, testID }: ReportFlagProps) {
  const { t } = useTranslation('comments');
  const { isReported, isSending, ask } = useCommentReport(commentId, onToast);
  // The icon is 15 points wide, so the slop makes the area to press 31 wide and 39 high.
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t('actions.report')}
      disabled={isSending || isReported}
      hitSlop={{ top: 12, bottom: 12, left: 8, right: 8 }}
      onPress={ask}
      testID={testID}
      style={isSending && styles.sending}
    >
      <ReportIcon
        size={15}
        color={isReported ? Colors.like : inkBlackAlpha(0.6)}
        fill={isReported ? Colors.like : 'none'}
      />
    </Pressable>
  );
}

function useCommentReport(commentId: Id, onToast: ReportFlagProps['onToast']) {
  const { t } = useTranslation('comments');
  const { t: common } = useTranslation('common');
  const { requireLogin } = useRequireLogin();
  // Lives as long as the mounted flag and isn't read from the comment, so a row mounted anew
  // starts out unreported.
  const [isReported, setIsReported] = useState(false);

  const report = useCommand(async () => {
    // Both outcomes become a boolean, so a failed request still reaches the toast below instead of
    // rejecting the command.
    const isSent = await submitFeedback({ comment_id: commentId, action: 'report' }).then(
      () => true,
      () => false,
    );
    // After a failure this stays false and the flag can be pressed again; after a success it is
    // filled and disabled.
    setIsReported(isSent);
    onToast?.(common(isSent ? 'feedbackToast.reportSuccess' : 'feedbackToast.reportFailed'));
  });

  const ask = () => {
    // Comes before the question, so nobody confirms a report that couldn't be sent for want of a
    // login.
    if (!requireLogin()) return;
    showAlert(t('report.confirmTitle'), undefined, [
      { text: common('buttons.cancel'), style: 'cancel' },
      { text: t('actions.report'), style: 'destructive', onPress: () => void report() },
    ]);
  };
  return { isReported, isSending: report.running.size > 0, ask };
}

const styles = StyleSheet.create({ sending: { opacity: 0.45 } });
