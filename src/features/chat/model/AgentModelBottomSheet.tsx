/*
 * Lets the user change an agent's model tier in a bottom sheet. It holds no state of its own: the
 * caller passes the options, the current tier and the tier being changed, and a press on a row
 * only reports its tier through `onSelect`. The row spins once that tier comes back as
 * `pendingTier`, and the tick moves when `currentTier` changes. While the options are null, a
 * spinner takes the place of the list.
 */
import type { ReactNode } from 'react';
import { ActivityIndicator, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import type { AgentModelOption, AgentModelOptions } from '@/core/records/home';
import { useTranslation } from '@/i18n/i18n';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { useTextFace } from '@/ui/text/useTextFace';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, InkBlack, inkBlackAlpha, Spacing } from '@/ui/tokens';
import { ModelCostPill } from './ModelCostPill';
import { ModelStats } from './ModelStats';
import { ModelTag } from './ModelTag';
import { formatCostMultiplier, shouldShowCostPill } from './modelTiers';

interface TierChoice {
  currentTier: string | null;
  /** The tier whose change is running; nothing can be pressed meanwhile. */
  pendingTier: string | null;
  onSelect: (tier: string) => void;
}

interface AgentModelBottomSheetProps extends TierChoice {
  visible: boolean;
  data: AgentModelOptions | null;
  onClose: () => void;
  toast: ReactNode;
}

export function AgentModelBottomSheet({
  visible,
  data,
  onClose,
  toast,
  ...choice
}: AgentModelBottomSheetProps) {
  const { t } = useTranslation('me');
  const text = useTextStyles();
  // Holds back the cancel button while a change is running. `BottomSheet` gets the same `onClose`
  // without this check, so the callback itself has to refuse a close that comes too early, as
  // `close` in useAgentModels does.
  const isBusy = choice.pendingTier !== null;
  return (
    <BottomSheet
      visible={visible}
      label={t('model.sheetTitle')}
      dim={0.28}
      spaceBelow={({ bottomInset }) => bottomInset + Spacing.sm}
      onClose={onClose}
    >
      <View style={styles.header}>
        <Text role="heading" style={[text.title, styles.shrinks]}>
          {t('model.sheetTitle')}
        </Text>
        <Pressable role="button" hitSlop={12} disabled={isBusy} onPress={onClose}>
          <Text style={[text.bodyQuiet, isBusy && styles.dimmed]}>{t('model.cancel')}</Text>
        </Pressable>
      </View>
      {data ? (
        <ScrollView role="radiogroup" style={styles.list}>
          {data.options.map((option) => (
            <TierRow key={option.tier} option={option} maxValue={data.statsMaxValue} {...choice} />
          ))}
        </ScrollView>
      ) : (
        <ActivityIndicator color={InkBlack} style={styles.spinner} />
      )}
      {toast}
    </BottomSheet>
  );
}

/**
 * The spinner wins over the tick. With 'a' current and 'b' pending, 'a' keeps its tick while 'b'
 * spins, and no row can be pressed until `pendingTier` is null again.
 */
function TierRow(props: TierChoice & { option: AgentModelOption; maxValue: number }) {
  const { currentTier, pendingTier, option } = props;
  const { tier, displayName, costMultiplier } = option;
  const { t } = useTranslation('me');
  const text = useTextStyles();
  const face = useTextFace();
  const isCurrent = tier === currentTier;
  const costLabel = (value: string) => t('model.cost', { value });
  // The aria-label stands in for the texts within the row, so a screen reader speaks the cost only
  // if it is added here. An undefined cost adds nothing, null adds the label with '?', and 1.333
  // adds it with '1.33'.
  const cost = shouldShowCostPill(costMultiplier)
    ? `, ${costLabel(formatCostMultiplier(costMultiplier))}`
    : '';

  return (
    <Pressable
      role="radio"
      aria-label={displayName + cost}
      aria-checked={isCurrent}
      disabled={pendingTier !== null}
      onPress={() => props.onSelect(tier)}
      style={({ pressed }) => [styles.row, pressed && styles.dimmed]}
    >
      <View style={styles.head}>
        <Text numberOfLines={1} style={[text.body, styles.shrinks, isCurrent && face('700')]}>
          {displayName}
        </Text>
        {option.isDefault ? <ModelTag label={t('model.defaultBadge')} /> : null}
        <View style={styles.space} />
        <ModelCostPill costMultiplier={costMultiplier} label={costLabel} />
        <View style={styles.mark}>
          {tier === pendingTier ? (
            <ActivityIndicator size="small" color={InkBlack} />
          ) : (
            isCurrent && <Text style={text.title}>✓</Text>
          )}
        </View>
      </View>
      <ModelStats stats={option.stats} maxValue={props.maxValue} color={inkBlackAlpha(0.45)} small />
    </Pressable>
  );
}

/**
 * `space` takes up the free width and so pushes the pill and the mark to the right edge. `mark`
 * keeps its width even when empty, so a tick or spinner that appears doesn't shift the pill.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Spacing.md,
    paddingBottom: Spacing.md,
  },
  list: { maxHeight: 460 },
  spinner: { paddingVertical: Spacing.xxxl },
  row: {
    gap: Spacing.xs,
    paddingVertical: Spacing.md,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Colors.borderLight,
  },
  head: { minHeight: 24, flexDirection: 'row', alignItems: 'center', gap: Spacing.sm },
  shrinks: { flexShrink: 1 },
  space: { flex: 1 },
  mark: { width: 20, alignItems: 'center' },
  dimmed: { opacity: 0.5 },
});
