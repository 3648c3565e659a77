/*
 * Edits the draft's questions and answers as a list of cards. The list lives in `fields.faq`, and
 * adding, changing or removing a pair hands a whole new list to `change` instead of altering the
 * old one. A pair is known by its position alone.
 */
import { Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { SCROLLS_WHILE_GROWING } from '@/platform/text/growingInput';
import { PillButton } from '@/ui/buttons/PillButton';
import { useTextStyles } from '@/ui/text/useTextStyles';
import type { FaqPair } from '../../sections/sectionRules';
import { look } from '../../task/look';
import { TextBox } from '../../task/TextBox';
import type { BountyEditor } from '../useBountyEditorViewModel';
import { FieldGroup, LinkButton } from './controls';

/**
 * Bounds adding only: at ten pairs the button goes away, and it is back once one is removed.
 */
const MAX_PAIRS = 10;

export function FaqFields({ editor: { fields, change, submitting } }: { editor: BountyEditor }) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const { faq } = fields;
  // Copies the pair at `position` with the patch laid over it, so a new question keeps the answer
  // beside it. The other pairs go into the new list as they are.
  const changePair = (position: number, patch: Partial<FaqPair>) =>
    change({ faq: faq.map((pair, at) => (at === position ? { ...pair, ...patch } : pair)) });

  // Pairs have no id, so the position is also the key. That works because the inputs take their
  // text from `fields`: when the first of three is removed, the cards of the second and third show
  // the right text under their new numbers.
  return (
    <FieldGroup label={t('create.faq.label')}>
      {faq.map((pair, position) => {
        // Counts from 1 for the reader. It also goes into both inputs' labels, as otherwise a
        // screen reader would name the inputs of different pairs alike.
        const heading = t('create.faq.itemLabel', { index: position + 1 });
        return (
          <View key={position} style={[look.card, look.stack]}>
            <View style={look.spread}>
              <Text style={text.bodyStrong}>{heading}</Text>
              <LinkButton
                label={t('create.faq.remove')}
                onPress={() => change({ faq: faq.filter((_, at) => at !== position) })}
              />
            </View>
            <TextBox
              label={`${heading} ${t('create.faq.questionPlaceholder')}`}
              placeholder={t('create.faq.questionPlaceholder')}
              maxLength={160}
              editable={!submitting}
              value={pair.question}
              onChangeText={(question) => changePair(position, { question })}
            />
            <TextBox
              multiline
              scrollEnabled={SCROLLS_WHILE_GROWING}
              label={`${heading} ${t('create.faq.answerPlaceholder')}`}
              placeholder={t('create.faq.answerPlaceholder')}
              maxLength={1000}
              editable={!submitting}
              value={pair.answer}
              onChangeText={(answer) => changePair(position, { answer })}
            />
          </View>
        );
      })}
      {faq.length < MAX_PAIRS ? (
        <PillButton
          tone="light"
          label={`+ ${t('create.faq.add')}`}
          onPress={() => change({ faq: [...faq, { question: '', answer: '' }] })}
        />
      ) : null}
    </FieldGroup>
  );
}
