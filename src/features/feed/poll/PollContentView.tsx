/*
 * Draws a poll that can still be voted on: a hint, a row for each choice and the submit button. It
 * holds no state of its own. The selection and the submitting flag come in as props, and presses
 * go out again through onToggleChoice and onSubmit, so whether a press adds, replaces or removes a
 * choice is up to the caller.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { Poll } from '@/core/records/contents';
import { useTranslation } from '@/i18n/i18n';
import { AuthButton } from '@/ui/buttons/AuthButton';
import { useTextFace } from '@/ui/text/useTextFace';
import { inkBlackAlpha, quietInk, Spacing, Typography } from '@/ui/tokens';
import { PollChoiceItemView } from './PollChoiceItemView';

interface PollContentViewProps {
  poll: Poll;
  /**
   * While this is empty the button is disabled, so a vote without a choice can't be sent from
   * here.
   */
  selectedChoiceIds: readonly string[];
  submitting: boolean;
  onToggleChoice: (choiceId: string) => void;
  onSubmit: () => void;
}

/** The choices of an open poll, and the button that casts the vote. */
export function PollContentView({
  poll,
  selectedChoiceIds,
  submitting,
  onToggleChoice,
  onSubmit,
}: PollContentViewProps) {
  const { t } = useTranslation('poll');
  const face = useTextFace();
  const { multiple, maxChoiceCount } = poll;
  // The loose comparison takes null and undefined alike as "no cap". A cap of 3 gives the
  // selectUpTo hint with a count of 3. The value is worked out for single-choice polls too, but
  // they show selectOne instead.
  const hintOfMany =
    maxChoiceCount == null ? t('selectMultiple') : t('selectUpTo', { count: maxChoiceCount });

  return (
    <View style={styles.block}>
      <Text style={styles.hint}>{multiple ? hintOfMany : t('selectOne')}</Text>
      {poll.choiceList.map((choice) => (
        <PollChoiceItemView
          key={choice.id}
          choice={choice}
          selected={selectedChoiceIds.includes(choice.id)}
          multiple={multiple}
          mediaAccessibilityLabel={t('openChoiceMedia')}
          onToggleChoice={onToggleChoice}
        />
      ))}
      <View style={styles.vote}>
        <AuthButton
          label={t('submit')}
          disabled={submitting || selectedChoiceIds.length === 0}
          disabledColor={inkBlackAlpha(0.25)}
          onPress={onSubmit}
        >
          <Text style={[styles.voteLabel, face('600')]}>{t(submitting ? 'submitting' : 'submit')}</Text>
        </AuthButton>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: Spacing.sm },
  hint: { ...Typography.Caption, color: quietInk },
  vote: { width: 180, alignSelf: 'center', marginTop: Spacing.xs },
  voteLabel: { ...Typography.Body, color: '#FFFFFF' },
});
