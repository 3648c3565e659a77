/*
 * Draws a bounty draft as one scrolling form and keeps no state of its own. Values come from
 * `editor.fields`, and an edit goes back through `editor.change` as a patch with just the field
 * that was touched. The cover, the advanced settings and the questions get the whole `editor` and
 * draw their own parts. While `submitting`, the text fields can't be edited and the form takes no
 * touches.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import { useTranslation } from '@/i18n/i18n';
import { deviceLocale } from '@/platform/device/deviceLocale';
import { AuthTextField } from '@/ui/forms/AuthTextField';
import { FormScrollView } from '@/ui/forms/FormScrollView';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { TextBox } from '../../task/TextBox';
import { cleanReward, isOverBalance } from '../draftRules';
import type { BountyEditor } from '../useBountyEditorViewModel';
import type { EditorContext } from '../useEditorContext';
import { AdvancedCard } from './AdvancedCard';
import { FieldGroup, Hint } from './controls';
import { CoverField } from './CoverField';
import { FaqFields } from './FaqFields';

/**
 * Serves both as the input's limit and as the counter's total, so the two can't disagree: a brief
 * of 120 characters reads `120 / 8000`.
 */
const MAX_BRIEF_LENGTH = 8000;

interface BountyFormProps {
  editor: BountyEditor;
  context: EditorContext;
  /** The bar under it. */
  children: ReactNode;
}

export function BountyForm({ editor, context: { balance, categories }, children }: BountyFormProps) {
  const { t } = useTranslation('bounty');
  const { formatNumber } = useFormats();
  const text = useTextStyles();
  // `submitting` locks the form in two ways. `editable` stops a field that already has the
  // keyboard, which blocked touches alone would not do, and `styles.frozen` covers the buttons,
  // such as those of the cover, which doesn't look at the flag itself.
  const { fields, change, submitting } = editor;
  // Switches the border, the hint's style and the hint's words together. It doesn't hold back
  // typing: an amount over the balance stays in the field.
  const isTooDear = isOverBalance(fields, balance);
  return (
    <FormScrollView testID="bounty-form" footer={children}>
      <View style={[styles.form, submitting && styles.frozen]}>
        <AuthTextField
          label={t('create.fields.title')}
          placeholder={t('create.placeholders.title')}
          autoCapitalize="sentences"
          editable={!submitting}
          value={fields.title}
          onChangeText={(title) => change({ title })}
        />
        <FieldGroup label={t('create.fields.brief')}>
          <TextBox
            multiline
            label={t('create.fields.brief')}
            placeholder={t('create.placeholders.brief')}
            maxLength={MAX_BRIEF_LENGTH}
            editable={!submitting}
            value={fields.brief}
            onChangeText={(brief) => change({ brief })}
            style={styles.brief}
          />
          <Text
            style={[text.captionQuiet, styles.counter]}
          >{`${fields.brief.length} / ${MAX_BRIEF_LENGTH}`}</Text>
        </FieldGroup>
        <FieldGroup
          label={t('create.fields.reward')}
          aside={
            balance === null ? undefined : t('create.fields.balance', { balance: formatNumber(balance) })
          }
        >
          <View style={styles.rewardFrame}>
            <TextBox
              label={t('create.fields.reward')}
              placeholder="0"
              inputMode="decimal"
              editable={!submitting}
              value={fields.rewardPerSlot}
              onChangeText={(typed) =>
                change({ rewardPerSlot: cleanReward(typed, deviceLocale.decimalSeparator()) })
              }
              style={[styles.reward, isTooDear && styles.tooDear]}
            />
            <Text style={[text.bodyQuiet, styles.unit]}>◈ token</Text>
          </View>
          <Hint isWarning={isTooDear}>
            {t(isTooDear ? 'create.fields.insufficient' : 'create.fields.rewardHint')}
          </Hint>
        </FieldGroup>
        <CoverField editor={editor} />
        <AdvancedCard editor={editor} categories={categories} />
        <FaqFields editor={editor} />
      </View>
    </FormScrollView>
  );
}

/**
 * `unit` lies over the right end of the reward input. The right padding of 88 keeps a long amount
 * from running under it, and without its `pointerEvents` a tap on the unit would not reach the
 * input. The brief grows with its text from 132 to 280.
 */
const styles = StyleSheet.create({
  form: { gap: Spacing.xl, padding: pageHorizontalPadding, paddingTop: Spacing.sm },
  frozen: { pointerEvents: 'none' },
  brief: { minHeight: 132, maxHeight: 280 },
  counter: { paddingHorizontal: Spacing.xs, textAlign: 'right' },
  rewardFrame: { justifyContent: 'center' },
  reward: { paddingRight: 88 },
  tooDear: { borderColor: Colors.error },
  unit: { position: 'absolute', right: Spacing.lg, pointerEvents: 'none' },
});
