/*
 * Draws the row of buttons at the foot of the room. Sharing is there for everyone; beside it the
 * owner gets the receipt printer and others get the follow button. State and actions come in
 * through the props, so the row decides no more than what to show.
 */
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { PillButton } from '@/ui/buttons/PillButton';
import { RoundButton } from '@/ui/buttons/RoundButton';
import { PrinterIcon } from '@/ui/icons/line';
import { RoomColors } from './roomLook';

interface BottomActionsProps {
  /** The owner prints receipts where others follow. */
  isOwner: boolean;
  /**
   * Changes the wording of the follow button and nothing else; a press by a guest goes to
   * onFollowPress as well, which has to deal with signing in.
   */
  isAuthenticated: boolean;
  followedByMe: boolean;
  followPending: boolean;
  onFollowPress: () => void;
  onSharePress: () => void;
  onPrintReceiptPress: () => void;
}

export function AgentRoomBottomActions(props: BottomActionsProps) {
  const { isOwner, isAuthenticated, followedByMe, followPending } = props;
  const { t } = useTranslation('agent');
  const { bottom } = useSafeAreaInsets();
  // For a guest the word for following is set into a longer sentence about signing in. It is not
  // shown once followedByMe is true.
  const invitation = isAuthenticated
    ? t('actions.follow')
    : t('actions.signInToFollowAction', { action: t('actions.follow') });

  // Uses the larger of the two distances and not their sum: an inset of 34 pads 34, and an inset
  // of 0 still pads 16.
  return (
    <View style={[styles.row, { paddingBottom: Math.max(bottom, 16) }]}>
      {isOwner ? (
        <RoundButton label={t('room.receipt.button')} onPress={props.onPrintReceiptPress}>
          <PrinterIcon size={20} color={RoomColors.textPrimary} />
        </RoundButton>
      ) : null}
      <PillButton
        label={t('actions.share')}
        onPress={props.onSharePress}
        style={[styles.pill, isOwner && styles.wide]}
      />
      {isOwner ? null : (
        <PillButton
          tone="light"
          label={followedByMe ? t('actions.following') : invitation}
          isSelected={followedByMe}
          loading={followPending}
          onPress={props.onFollowPress}
          style={[styles.pill, styles.shrinking]}
        />
      )}
    </View>
  );
}

/**
 * The follow pill may shrink because the guest's label can be long; the share pill beside it keeps
 * its width.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 12, paddingTop: 12, paddingHorizontal: 20 },
  pill: { minWidth: 108, minHeight: 48 },
  wide: { minWidth: 193 },
  shrinking: { flexShrink: 1 },
});
