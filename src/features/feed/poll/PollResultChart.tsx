/*
 * Shows the result of a poll as labelled bars with a line of totals beneath. The rows follow
 * choiceList and not the result, so every choice is looked up by its id in choiceResults, and
 * shareOf turns its votes into a printed percentage and a bar width. A choice of the viewer's own
 * gets a darker bar and a caption under its title.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { Poll, PollResult } from '@/core/records/contents';
import { useTranslation } from '@/i18n/i18n';
import { Colors, inkBlackAlpha, quietInk, Radius, Spacing, Typography } from '@/ui/tokens';
import { shareOf } from './pollRules';

/** A bar for each choice, in the poll's own order. */
export function PollResultChart({
  choiceList,
  result,
}: {
  choiceList: Poll['choiceList'];
  result: PollResult;
}) {
  const { t } = useTranslation('poll');
  const { choiceResults, totalVoteCount, participantCount } = result;

  return (
    <View style={styles.chart}>
      {choiceList.map(({ id, title }) => {
        // A choice that the result doesn't mention falls back to the empty object, and the
        // defaults then make it a row with zero votes that isn't the viewer's.
        const { voteCount = 0, selectedByMe = false } =
          choiceResults.find(({ choiceId }) => choiceId === id) ?? {};
        // The two figures may differ: 1 vote of 200 prints as 1%, rounded up from 0.5, but its bar
        // is 4% wide so that it can be seen. Zero votes give 0 for both. The share is one of votes
        // and not of participants, which matters where a person may pick several choices.
        const { percent, barPercent } = shareOf(voteCount, totalVoteCount);
        return (
          <View key={id} accessible style={styles.choice}>
            <View style={styles.labels}>
              <View style={styles.names}>
                <Text numberOfLines={2} style={styles.title}>
                  {title}
                </Text>
                {selectedByMe ? <Text style={styles.own}>{t('selected')}</Text> : null}
              </View>
              <Text style={styles.figures}>
                {t('voteResult', { count: voteCount, percent: `${percent}%` })}
              </Text>
            </View>
            <View style={styles.track}>
              <View style={[styles.bar, selectedByMe && styles.ownBar, { width: `${barPercent}%` }]} />
            </View>
          </View>
        );
      })}
      <Text style={styles.figures}>
        {t('summary', { participants: participantCount, votes: totalVoteCount })}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  chart: { gap: Spacing.md },
  choice: { gap: 6 },
  labels: { flexDirection: 'row', alignItems: 'baseline', gap: Spacing.md },
  names: { flex: 1 },
  title: { ...Typography.Body, color: Colors.text },
  own: { ...Typography.Caption, color: Colors.brandDark },
  figures: { ...Typography.Caption, color: quietInk },
  track: { height: 8, borderRadius: Radius.pill, overflow: 'hidden', backgroundColor: inkBlackAlpha(0.05) },
  bar: { height: '100%', borderRadius: Radius.pill, backgroundColor: inkBlackAlpha(0.18) },
  ownBar: { backgroundColor: inkBlackAlpha(0.85) },
});
