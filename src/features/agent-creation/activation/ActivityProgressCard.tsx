/*
 * Turns two amounts of seconds into a heading, a bar and the text below it. The arithmetic lies in
 * activityProgress; here the ratio alone picks the wording.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Spacing, WarmGold } from '@/ui/tokens';
import { ActivationCard } from './ActivationCard';
import { activityProgress } from './activationRules';
import { ProgressTrack } from './ProgressTrack';

interface ActivityProgressCardProps {
  currentSeconds: number;
  totalSeconds: number;
}

export function ActivityProgressCard({ currentSeconds, totalSeconds }: ActivityProgressCardProps) {
  const { t } = useTranslation('activation');
  const text = useTextStyles();
  // For 7,260 of 18,000 seconds the heading names 5 hours, the bar stands at about 0.4, and the
  // text has 2 h 1 min spent and 2 h 59 min to go. At a ratio of 1, one line of completion
  // replaces both.
  const { ratio, targetHours, spent, remaining } = activityProgress(currentSeconds, totalSeconds);
  const heading = t('requirements.activity', { hours: targetHours });
  return (
    <ActivationCard heading={heading}>
      <ProgressTrack label={heading} ratio={ratio} height={8} color={WarmGold} />
      <View style={styles.figures}>
        <Text style={text.body}>{ratio < 1 ? t('progress.timeSpent', spent) : t('progress.complete')}</Text>
        {ratio < 1 ? <Text style={text.captionQuiet}>{t('progress.remaining', remaining)}</Text> : null}
      </View>
    </ActivationCard>
  );
}

const styles = StyleSheet.create({ figures: { gap: Spacing.xs } });
