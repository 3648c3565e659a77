/*
 * Answers an onboarding step with a day: the picker opens on the stored answer, gets its bounds
 * from the step, and hands the picked day to the profile field that the step names.
 */
import { parseDate } from '@/core/format/localDay';
import { textOrEmpty } from '@/core/format/untyped';
import { DateCellsPicker } from '@/ui/dates/DateCellsPicker';
import { answerTo } from '../stepRules';
import type { StepProps } from './stepProps';

export function DateStep({ step, profile, onChange }: StepProps) {
  // Without a profile field there is nowhere to keep a day, so the picker is disabled and a pick
  // is dropped.
  const { profileField, date } = step;
  return (
    <DateCellsPicker
      value={textOrEmpty(answerTo(step, profile))}
      disabled={!profileField}
      minimumDate={parseDate(date?.from ?? null)}
      maximumDate={parseDate(date?.to ?? null)}
      sheetTitle={step.hint ?? step.title}
      onChange={(day) => profileField && onChange(profileField, day)}
    />
  );
}
