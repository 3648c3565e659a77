/*
 * Draws one poll as a card: a heading, then either the choices to vote on or the chart of the
 * result, and last the toast. `usePoll` takes the parent's poll and returns the one to draw,
 * together with the selection, the submitting flag and the actions, so the card keeps no state of
 * its own. Whether `poll.result` is set decides both the extra pill in the heading and which of
 * the two bodies is mounted.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { Poll } from '@/core/records/contents';
import { useTranslation } from '@/i18n/i18n';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, quietInk, Radius, Spacing, Typography } from '@/ui/tokens';
import { PollContentView } from '../poll/PollContentView';
import { PollResultChart } from '../poll/PollResultChart';
import { usePoll } from '../poll/usePoll';

interface PollCardProps {
  poll: Poll;
  /** "feed" adds margins. */
  surface: 'feed' | 'detail';
  /** Called with every newer poll that the server returns. */
  onPollChange?: (poll: Poll) => void;
}

/** A poll: its choices while the user may vote, then its result. */
export function PollCard({ poll: given, surface, onPollChange }: PollCardProps) {
  const { t } = useTranslation('poll');
  const face = useTextFace();
  // The prop is renamed to `given` so that `poll` below means the hook's poll throughout. Reading
  // the prop in some places could pair the heading of one version with the result of another.
  const { poll, selection, isSubmitting, toggle, vote, toast } = usePoll(given, onPollChange);

  return (
    <View role="group" aria-label={poll.title} style={[styles.card, surface === 'feed' && styles.inFeed]}>
      <View style={styles.header}>
        <View style={styles.kickerRow}>
          <Text style={[styles.kicker, face('600')]}>{t('kicker')}</Text>
          {poll.result ? <Text style={[styles.kicker, styles.pill, face('500')]}>{t('result')}</Text> : null}
        </View>
        <Text numberOfLines={3} style={styles.title}>
          {poll.title}
        </Text>
        {poll.subtitle ? (
          <Text numberOfLines={4} style={styles.subtitle}>
            {poll.subtitle}
          </Text>
        ) : null}
      </View>
      {poll.result ? (
        <PollResultChart choiceList={poll.choiceList} result={poll.result} />
      ) : (
        <PollContentView
          poll={poll}
          selectedChoiceIds={selection}
          submitting={isSubmitting}
          onToggleChoice={toggle}
          onSubmit={() => void vote()}
        />
      )}
      {toast}
    </View>
  );
}

/**
 * `overflow: 'hidden'` clips the card's children to its rounded corners. The pill needs it too,
 * since on iOS the background of a Text otherwise keeps square corners.
 */
const styles = StyleSheet.create({
  card: {
    gap: Spacing.md,
    padding: Spacing.lg,
    borderWidth: 1,
    borderColor: Colors.border,
    borderRadius: Radius.card,
    overflow: 'hidden',
    backgroundColor: Colors.cardBackground,
  },
  inFeed: { margin: Spacing.lg },
  header: { gap: Spacing.xs },
  kickerRow: { flexDirection: 'row', alignItems: 'center', gap: Spacing.sm },
  kicker: { ...Typography.Caption, color: Colors.brandDark },
  pill: {
    paddingHorizontal: Spacing.sm,
    borderRadius: 9,
    overflow: 'hidden',
    backgroundColor: Colors.tagBackground,
  },
  title: { ...Typography.Title, color: Colors.text },
  subtitle: { ...Typography.Body, color: quietInk },
});
