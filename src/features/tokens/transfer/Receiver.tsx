/*
 * Shows the agent that gets the tokens, between two optional callouts: the alarm above it when
 * `revives` is set, and the reason below it when the agent can't take any. The two conditions are
 * independent, so both callouts may appear at once. Nothing here can be pressed, and the parent
 * works out both conditions.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { TokenTransferAgent } from '@/core/records/tokens';
import { useTranslation } from '@/i18n/i18n';
import { Avatar } from '@/ui/people/Avatar';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, inkBlackAlpha, quietInk, Radius, Spacing, Typography } from '@/ui/tokens';

interface ReceiverProps {
  /**
   * The nested reference with name and avatar, not the whole agent record that decides about
   * `revives`.
   */
  agent: TokenTransferAgent['agentRef'];
  revives: boolean;
  /**
   * Null and an empty string both leave the callout out.
   */
  unavailableReason: string | null;
}

/** Who gets the tokens, with the alarm above an agent that they would wake, or why it takes none. */
export function Receiver({ agent, revives, unavailableReason }: ReceiverProps) {
  const { t } = useTranslation('wallet');
  const face = useTextFace();
  // A fragment, not a `View`: the callouts and the agent become direct children of the parent's
  // scroll content, whose `gap` then spaces them. A callout that is left out leaves no empty space
  // behind.
  return (
    <>
      {revives && (
        <View style={[styles.callout, styles.emergency]}>
          <Text aria-hidden style={styles.emoji}>
            🚑
          </Text>
          <View style={styles.words}>
            <Text style={[styles.alarm, face('600')]}>{t('tokenTransfer.revive.title')}</Text>
            <Text style={[styles.note, face('400')]}>{t('tokenTransfer.revive.body')}</Text>
          </View>
        </View>
      )}
      <View style={styles.agent}>
        <Avatar url={agent.avatarUrl} name={agent.name} size={56} radius={Radius.card} tone="paper" />
        <View style={styles.words}>
          <Text style={[styles.note, face('400')]}>
            {t(revives ? 'tokenTransfer.revive.wakeTo' : 'tokenTransfer.sendGiftTo')}
          </Text>
          <Text numberOfLines={2} style={[styles.name, face('700')]}>
            {agent.name}
          </Text>
        </View>
      </View>
      {unavailableReason ? (
        <View style={styles.callout}>
          <Text style={[styles.note, styles.words, face('400')]}>{unavailableReason}</Text>
        </View>
      ) : null}
    </>
  );
}

/**
 * `emergency` replaces nothing but the background of `callout`, so it has to come second in the
 * array. `words` takes the rest of the row, which makes long texts wrap beside the emoji or avatar
 * instead of running out of the card.
 */
const styles = StyleSheet.create({
  callout: {
    flexDirection: 'row',
    gap: Spacing.md,
    padding: Spacing.md,
    borderRadius: Radius.card,
    backgroundColor: inkBlackAlpha(0.06),
  },
  emergency: { backgroundColor: '#FCEEEC' },
  emoji: { fontSize: 22, lineHeight: 28 },
  alarm: { ...Typography.Body, color: '#C23B3B' },
  note: { fontSize: 13, lineHeight: 18, color: quietInk },
  agent: { flexDirection: 'row', alignItems: 'center', gap: Spacing.md },
  words: { flex: 1, gap: 2 },
  name: { ...Typography.CardTitle, color: Colors.text },
});
