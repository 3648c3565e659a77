/*
 * Draws an agent's question about its model in the chat, in one of two shapes. While
 * `useModelChoice` gives no answer, the card is open: rows set the pick, and the two buttons send
 * it or skip the question. As soon as there is an answer, whether from this session or from the
 * message's data, the same component returns the folded line instead. Pick, sending and answer
 * live in that hook; the views here only read them and call its functions. A long press opens the
 * message's menu in both shapes.
 */
import { ActivityIndicator, Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import type { AgentModelChoiceData, ChatMessage } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { selectedState } from '@/platform/screens/screenReader';
import { CARD_WITH_BUTTONS } from '@/ui/buttons/CardButton';
import { PillButton } from '@/ui/buttons/PillButton';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, quietInk, Radius, Spacing, Typography } from '@/ui/tokens';
import { AGENT_FRAME } from '../messages/sideColors';
import {
  LONG_PRESS_MS,
  useMessageMenuAnchor,
  type OnLongPressMessage,
} from '../messages/useMessageMenuAnchor';
import { ModelCostPill } from './ModelCostPill';
import { ModelStats } from './ModelStats';
import { ModelTag } from './ModelTag';
import {
  accentOf,
  isCompactChoice,
  isHighlighted,
  MODEL_CHOICE_SKIP_MARKER,
  type ModelChoiceOption,
} from './modelTiers';
import { useModelChoice, type ModelChoice } from './useModelChoice';

const MAX_WIDTH = 340;

interface ModelChoiceCardViewProps {
  message: ChatMessage;
  data: AgentModelChoiceData;
  agentId?: Id;
  /** For the folded card; the open one always shows its time. */
  showTimestamp: boolean;
  onLongPressMessage?: OnLongPressMessage;
}

/** An agent asks which model it should think with. Once answered, the card is a single line. */
export function ModelChoiceCardView(props: ModelChoiceCardViewProps) {
  const { message, data } = props;
  const timeLabel = useFormats().formatContextualTime(message.createdAt);
  const { t } = useTranslation('chat');
  const text = useTextStyles();
  const window = useWindowDimensions();
  const { anchorRef, onLongPress } = useMessageMenuAnchor(message, props.onLongPressMessage);
  const choice = useModelChoice(message.id, data, props.agentId);
  // The open card takes exactly this width, so its rows don't depend on the length of their texts.
  // The folded one takes it as a maximum and shrinks to its line. A wide window gives 340, a
  // narrow one its own width less the margin on both sides.
  const width = Math.min(MAX_WIDTH, window.width - 2 * Spacing.xxl);
  // A button within the card takes the touch for itself, and the card's own long press then
  // doesn't fire. That is why the card, both buttons and each option row carry the same handler
  // and delay.
  const hold = { onLongPress, delayLongPress: LONG_PRESS_MS };
  const frame = { ...hold, ...CARD_WITH_BUTTONS, testID: 'chat-model-choice' };
  const time = timeLabel ? <Text style={styles.time}>{timeLabel}</Text> : null;

  if (choice.answer !== null) {
    // The skip marker is no option's tier, so a skipped card finds no name here and folds to the
    // skip text. So does an answer whose tier is missing from the options.
    const name = data.options.find(({ tier }) => tier === choice.answer)?.displayName;
    return (
      <Pressable ref={anchorRef} {...frame} style={[styles.card, styles.folded, { maxWidth: width }]}>
        <View style={styles.line}>
          <View style={styles.dot} />
          <Text style={[text.caption, styles.shrinks]}>
            {name === undefined ? t('chat.modelChoice.foldedSkip') : t('chat.modelChoice.folded', { name })}
          </Text>
        </View>
        {props.showTimestamp ? time : null}
      </Pressable>
    );
  }

  // With `||` a blank title counts as absent: '  ' trims to '' and the message body is used. If
  // both are blank, the head shows just the time.
  const heading = data.title?.trim() || message.body?.trim();
  // Tells which of the two buttons spins. The marker in flight means the skip button; any other
  // value in flight means the confirm button.
  const isSkipping = choice.inFlight === MODEL_CHOICE_SKIP_MARKER;
  return (
    <Pressable ref={anchorRef} {...frame} style={[styles.card, { width }]}>
      <View style={styles.head}>
        {heading ? <Text style={text.bodyStrong}>{heading}</Text> : null}
        {time}
      </View>
      <View style={styles.options}>
        {data.options.map((option) => (
          <OptionRow
            key={option.tier}
            data={data}
            option={option}
            choice={choice}
            onLongPress={onLongPress}
          />
        ))}
      </View>
      <View style={styles.actions}>
        <PillButton
          {...hold}
          label={t('chat.modelChoice.skip')}
          tone="light"
          disabled={choice.isDisabled}
          loading={isSkipping}
          onPress={choice.skip}
          style={[styles.action, styles.skip]}
        />
        <PillButton
          {...hold}
          label={t('chat.modelChoice.confirm')}
          disabled={choice.isDisabled || choice.picked === null}
          loading={choice.inFlight !== null && !isSkipping}
          onPress={choice.confirm}
          style={styles.action}
        />
      </View>
    </Pressable>
  );
}

interface OptionRowProps {
  data: AgentModelChoiceData;
  option: ModelChoiceOption;
  choice: ModelChoice;
  /**
   * Declared without parameters, yet the row hands the function itself to `Pressable`, so the
   * press event still reaches `useMessageMenuAnchor`, which needs it to blur the target. Wrapping
   * it in `() => onLongPress()` would lose the event.
   */
  onLongPress: () => void;
}

function OptionRow({ data, option, choice, onLongPress }: OptionRowProps) {
  const { t } = useTranslation('chat');
  const text = useTextStyles();
  const { color, tint } = accentOf(option.accentColor);
  const isCompact = isCompactChoice(data);
  // Before the first pick several rows can be lit, the preselected one and in a compact card also
  // the default. Confirm stays disabled all the same, because it looks at `picked` alone.
  const isSelected = isHighlighted(data, option, choice.picked);

  // One indicator at most, in order of precedence: the spinner while this tier is being sent, the
  // default tag in a compact card, the model's name, then the plain default text. A default option
  // that has a model name therefore shows the name among four options, but the outlined default
  // tag among five.
  const renderIndicator = () => {
    const modelName = option.modelName?.trim();
    const defaultLabel = t('chat.modelChoice.default');
    if (choice.inFlight === option.tier) return <ActivityIndicator size="small" color={color} />;
    if (isCompact && option.isDefault) return <ModelTag label={defaultLabel} outline={color} />;
    if (modelName) return <ModelTag label={modelName} />;
    return option.isDefault ? <Text style={text.captionQuiet}>{defaultLabel}</Text> : null;
  };

  return (
    <Pressable
      role="button"
      aria-label={option.displayName}
      {...selectedState(isSelected)}
      disabled={choice.isDisabled}
      onPress={() => choice.pick(option.tier)}
      onLongPress={onLongPress}
      delayLongPress={LONG_PRESS_MS}
      style={[styles.option, isSelected && { backgroundColor: tint }]}
    >
      <View style={styles.line}>
        <Text numberOfLines={1} style={[text.bodyStrong, styles.name]}>
          {option.displayName}
        </Text>
        {renderIndicator()}
        <ModelCostPill
          costMultiplier={option.costMultiplier}
          label={(value) => t('chat.modelChoice.cost', { value })}
        />
      </View>
      <ModelStats stats={option.stats} maxValue={data.statsMaxValue} color={color} small={isCompact} />
    </Pressable>
  );
}

/**
 * The skip button gets 1.4 parts of the free width to the confirm button's 1. In `styles.skip`
 * that flex only wins because it comes after `styles.action` in the style array.
 */
const styles = StyleSheet.create({
  card: {
    alignSelf: 'flex-start',
    ...AGENT_FRAME,
    userSelect: 'none',
  },
  folded: { gap: Spacing.xs, paddingHorizontal: Spacing.md, paddingVertical: 10 },
  line: { minHeight: 20, flexDirection: 'row', alignItems: 'center', gap: 6 },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: Colors.success },
  shrinks: { flexShrink: 1 },
  time: { ...Typography.Tag, color: quietInk },
  head: { gap: 2, padding: Spacing.md, borderBottomWidth: 1, borderBottomColor: Colors.borderLight },
  options: { gap: 2, padding: Spacing.xs },
  option: { gap: Spacing.xs, padding: Spacing.sm, borderRadius: Radius.image },
  name: { flexGrow: 1, flexShrink: 1 },
  actions: { flexDirection: 'row', gap: Spacing.sm, padding: Spacing.md, paddingTop: Spacing.xs },
  action: { flex: 1, minHeight: 40, paddingHorizontal: Spacing.sm },
  skip: { flex: 1.4 },
});
