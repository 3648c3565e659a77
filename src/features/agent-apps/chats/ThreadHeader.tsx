/*
 * Draws a back button and, centred beside it, the peer's avatar and name. It can be drawn before
 * the peer is known.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import type { AgentChatThread } from '@/core/records/chat';
import { useTranslation } from '@/i18n/i18n';
import { ChevronLeftIcon } from '@/ui/icons/line';
import { Avatar } from '@/ui/people/Avatar';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Spacing } from '@/ui/tokens';
import { peerNameOf } from './chatRules';

/**
 * Used twice: for the icon, and as the margin on the far side of the name. The equal widths keep
 * the name centred in the row.
 */
const CHEVRON_SIZE = 24;

export function ThreadHeader({
  peer,
  onBack,
}: {
  /**
   * Undefined while there is no loaded thread: the name is then empty and the avatar left out, but
   * the back button still works.
   */
  peer: AgentChatThread['peer'] | undefined;
  onBack: () => void;
}) {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  const name = peer ? peerNameOf(peer) : '';
  return (
    <View style={styles.row}>
      <Pressable role="button" aria-label={t('agentApp.accessibility.back')} hitSlop={12} onPress={onBack}>
        <ChevronLeftIcon size={CHEVRON_SIZE} color={Colors.text} />
      </Pressable>
      <View style={styles.peer}>
        {peer?.avatarUrl ? <Avatar url={peer.avatarUrl} name={name} size={28} /> : null}
        <Text role="heading" numberOfLines={1} style={[text.title, styles.name]}>
          {name}
        </Text>
      </View>
    </View>
  );
}

/**
 * The row's minimum height of 48 matches the button's touch height: 24 for the icon and 12 of
 * hitSlop above and below.
 */
const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', paddingHorizontal: Spacing.lg },
  peer: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.sm,
    marginRight: CHEVRON_SIZE,
    paddingHorizontal: Spacing.sm,
  },
  name: { flexShrink: 1 },
});
