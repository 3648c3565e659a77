/*
 * Renders the card with a bounty's optional-looking settings: slots, deadline, category, claim
 * window and revisions. Values come from the shared `editor`, and a choice goes back through
 * `change` as a patch of one field, or through `setDuration` for the deadline. Only whether the
 * wheel or the explanation is open is kept here, so that is lost on unmounting while the choices
 * live on in the editor. The categories are loaded elsewhere and passed in with their own `retry`.
 */
import { useState, type ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { ChoicePill } from '@/ui/buttons/ChoicePill';
import { PillButton } from '@/ui/buttons/PillButton';
import {
  ChevronDownIcon,
  ChevronUpIcon,
  ClaimWindowIcon,
  ClockIcon,
  InfoIcon,
  PeopleIcon,
  RepeatIcon,
  TagIcon,
} from '@/ui/icons/line';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { inkBlackAlpha, Spacing } from '@/ui/tokens';
import { look } from '../../task/look';
import { Tag } from '../../task/Tag';
import type { BountyEditor } from '../useBountyEditorViewModel';
import type { EditorContext } from '../useEditorContext';
import { Stepper } from './controls';
import { DurationWheel } from './DurationWheel';

const MAX_SLOTS = 50;
/**
 * Both the upper limit and what the stepper shows while `maxRevisions` is null. Showing it doesn't
 * store it: until the stepper is used the field stays null, and `toDraftRequest` leaves it out.
 */
const MAX_REVISIONS = 3;
/**
 * Marks a pill as selected while no window has been chosen; the field itself stays null until a
 * pill is pressed.
 */
const USUAL_CLAIM_WINDOW_SECONDS = 86_400;
/**
 * The keys complete the translation key `create.advanced.reclaimOptions.…`, so a new window needs
 * a text there too. `as const` keeps them as literal types instead of plain strings. The seconds
 * are whole hours or days: 12 * 3600 = 43,200 and 3 * 86,400 = 259,200.
 */
const CLAIM_WINDOWS = [
  { key: '12h', seconds: 43_200 },
  { key: '24h', seconds: USUAL_CLAIM_WINDOW_SECONDS },
  { key: '3d', seconds: 259_200 },
  { key: '7d', seconds: 604_800 },
] as const;
const ICON = { size: 18, color: inkBlackAlpha(0.6) };

interface AdvancedCardProps {
  editor: BountyEditor;
  categories: EditorContext['categories'];
}

export function AdvancedCard({ editor, categories }: AdvancedCardProps) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  // `??` and not `||` is needed for the revisions below: 0 is a valid choice and must not be shown
  // as 3.
  const { fields, change } = editor;
  return (
    <View style={look.card}>
      <Text role="heading" style={text.title}>
        {t('create.advanced.title')}
      </Text>
      <Row icon={<PeopleIcon {...ICON} />} label={t('create.fields.slots')}>
        <Stepper
          label={t('create.fields.slots')}
          value={fields.quota}
          min={1}
          max={MAX_SLOTS}
          onChange={(quota) => change({ quota })}
        />
      </Row>
      <Text style={text.captionQuiet}>{t('create.fields.slotsHint')}</Text>
      <View style={look.hairline} />
      <DeadlineRow editor={editor} />
      <View style={look.hairline} />
      <Row icon={<TagIcon {...ICON} />} label={t('create.advanced.deliverableTag')} />
      <CategoryChoices editor={editor} categories={categories} />
      <View style={look.hairline} />
      <ClaimWindowRow editor={editor} />
      <View style={look.hairline} />
      <Row icon={<RepeatIcon {...ICON} />} label={t('create.advanced.maxRevisions')}>
        <Stepper
          label={t('create.advanced.maxRevisions')}
          value={fields.maxRevisions ?? MAX_REVISIONS}
          min={0}
          max={MAX_REVISIONS}
          onChange={(maxRevisions) => change({ maxRevisions })}
        />
      </Row>
      <Text style={text.captionQuiet}>{t('create.advanced.maxRevisionsHint')}</Text>
    </View>
  );
}

interface RowProps {
  icon: ReactNode;
  label: string;
  /** Moves what has no room beside the label below it. */
  wraps?: boolean;
  /**
   * Left out where the controls need the full width and follow as a sibling of the row, as the
   * categories do.
   */
  children?: ReactNode;
}

/**
 * Without `wraps` the label takes the `look.fill` style beside its control; with it, the label
 * grows by `wholeLabel` and the children may move to the next line.
 */
function Row({ icon, label, wraps = false, children }: RowProps) {
  const text = useTextStyles();
  return (
    <View style={[wraps ? look.wrap : look.row, styles.row]}>
      {icon}
      <Text style={[text.body, wraps ? styles.wholeLabel : look.fill]}>{label}</Text>
      {children}
    </View>
  );
}

/**
 * Works on the editor's `duration`, not on `fields.deadline`, so the tag and the wheel show the
 * same days and hours. The whole row is the button that opens the wheel, and the wheel is mounted
 * only while it is open.
 */
function DeadlineRow({ editor: { duration, setDuration } }: Pick<AdvancedCardProps, 'editor'>) {
  const { t } = useTranslation('bounty');
  const [isExpanded, setIsExpanded] = useState(false);
  // 0 days and 0 hours together mean no deadline. `openingDeadline` raises a deadline that is
  // minutes away to 1 hour, so that it doesn't fall into this case.
  const { days, hours } = duration;
  const label = t('create.advanced.deadline');
  const Chevron = isExpanded ? ChevronUpIcon : ChevronDownIcon;
  return (
    <>
      <Pressable
        role="button"
        aria-expanded={isExpanded}
        hitSlop={Spacing.sm}
        onPress={() => setIsExpanded(!isExpanded)}
      >
        <Row wraps icon={<ClockIcon {...ICON} />} label={label}>
          <View style={[look.row, look.shrink]}>
            <Tag
              tone="gold"
              label={
                days + hours > 0
                  ? t('create.advanced.deadlineValue', { days, hours })
                  : t('create.advanced.deadlineNone')
              }
            />
            <Chevron {...ICON} />
          </View>
        </Row>
      </Pressable>
      {isExpanded ? (
        <DurationWheel
          {...duration}
          label={label}
          dayUnit={t('create.advanced.dayUnit')}
          hourUnit={t('create.advanced.hourUnit')}
          onChange={setDuration}
        />
      ) : null}
    </>
  );
}

/**
 * Shows one of three things: a loading text, a retry button, or the pills. The order of the checks
 * matters, as `result.data` is read only once loading and error are ruled out.
 */
function CategoryChoices({ editor: { fields, change }, categories: { result, retry } }: AdvancedCardProps) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  if (result.kind === 'loading')
    return <Text style={text.captionQuiet}>{t('create.advanced.tagLoading')}</Text>;
  // No bounty can be posted without a category, so an empty answer is as bad as none.
  if (result.kind === 'error' || result.data.length === 0) {
    // `retry` isn't awaited: the outcome shows through a new `result` from the parent, not through
    // this handler.
    return (
      <PillButton
        isSmall
        tone="light"
        label={t('common:buttons.retry')}
        onPress={() => void retry()}
        style={styles.retry}
      />
    );
  }
  return (
    <View style={look.wrap}>
      {result.data.map(({ key, title }) => {
        // Pressing the selected pill clears the choice: the tag becomes '', which `toDraftRequest`
        // sends as null and `isComplete` rejects. A stored tag that isn't among the loaded
        // categories leaves every pill unselected.
        const selected = key === fields.deliverableTag;
        return (
          <ChoicePill
            key={key}
            label={title}
            selected={selected}
            onPress={() => change({ deliverableTag: selected ? '' : key })}
          />
        );
      })}
    </View>
  );
}

/**
 * Unlike a category, a window can't be deselected: pressing the selected pill sets the same
 * seconds again. On a draft that was just read, pressing 24h changes null to 86,400, so the value
 * is sent from then on although the pill looks the same.
 */
function ClaimWindowRow({ editor: { fields, change } }: Pick<AdvancedCardProps, 'editor'>) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const [isExplained, setIsExplained] = useState(false);
  // Used twice: as the text that unfolds and as the icon's accessible label, so a screen reader
  // can tell it without unfolding.
  const explanation = t('create.advanced.reclaimInfo');
  return (
    <>
      <Row icon={<ClaimWindowIcon {...ICON} />} label={t('create.advanced.reclaim')}>
        <Pressable
          role="button"
          aria-label={explanation}
          aria-expanded={isExplained}
          hitSlop={13}
          onPress={() => setIsExplained(!isExplained)}
        >
          <InfoIcon {...ICON} />
        </Pressable>
      </Row>
      {isExplained ? <Text style={text.captionQuiet}>{explanation}</Text> : null}
      <View style={look.wrap}>
        {CLAIM_WINDOWS.map(({ key, seconds }) => (
          <ChoicePill
            key={key}
            label={t(`create.advanced.reclaimOptions.${key}`)}
            selected={seconds === (fields.claimTtlSeconds ?? USUAL_CLAIM_WINDOW_SECONDS)}
            onPress={() => change({ claimTtlSeconds: seconds })}
          />
        ))}
      </View>
    </>
  );
}

/**
 * `alignContent` matters for the wrapping row, where it centres the lines within the minimum
 * height. `alignSelf` keeps the retry button from being stretched across the card.
 */
const styles = StyleSheet.create({
  row: { minHeight: 28, alignContent: 'center' },
  wholeLabel: { flexGrow: 1 },
  retry: { alignSelf: 'flex-start' },
});
