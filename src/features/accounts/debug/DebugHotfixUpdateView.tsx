/*
 * Shows one button that fetches and applies an update, with a progress bar below it while there is
 * progress to show. The phase kept here and the platform's update progress together decide the
 * label and the bar. The parent hears whether work is under way and receives the messages to show
 * as toasts.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useCommand } from '@/core/commands/commands';
import { useTranslation } from '@/i18n/i18n';
import { updates, useUpdateProgress } from '@/platform/app/updates';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, inkBlackAlpha, Radius, Spacing, Typography } from '@/ui/tokens';
import { DebugButton } from './DebugButton';
import { applyHotfix, formatHotfixErrorMessage, percentOf, viewHotfix, type HotfixPhase } from './hotfix';

interface DebugHotfixUpdateViewProps {
  disabled: boolean;
  /**
   * Also called with false after the first render.
   */
  onBusyChange: (isBusy: boolean) => void;
  onToast: (message: string) => void;
}

/** Brings the app to the newest over-the-air update. A success ends in a restart, so only failures end here. */
export function DebugHotfixUpdateView({ disabled, onBusyChange, onToast }: DebugHotfixUpdateViewProps) {
  const { t } = useTranslation('me');
  const face = useTextFace();
  const facility = useUpdateProgress();
  const [phase, setPhase] = useState<HotfixPhase>('idle');
  const isBusy = phase !== 'idle';
  // `progress` is a fraction or null: 0.4 fills 40% of the bar's width. Null leaves the bar out,
  // and the label then counts it as 0.
  const { label, progress } = viewHotfix(phase, facility);

  // As an effect event it calls the newest `onBusyChange` without being a dependency, so a new
  // callback from the parent doesn't repeat the report.
  const tellBusy = useEffectEvent(onBusyChange);
  useEffect(() => tellBusy(isBusy), [isBusy]);

  // Handed to `applyHotfix` to report its phases. The restart toast is raised here because nothing
  // after the restart could show it.
  const enter = (next: HotfixPhase) => {
    setPhase(next);
    if (next === 'restarting') onToast(t('settings.debug.hotfixDownloadedRestarting'));
  };

  const apply = useCommand(async () => {
    // Leaves before any phase is entered, so there is nothing to set back.
    if (!updates.isEnabled) return onToast(t('settings.debug.hotfixUnavailable'));
    try {
      // A true result leaves the phase as it is, which keeps the button disabled until the app
      // restarts.
      if (await applyHotfix(updates, facility, enter)) return;
      onToast(t('settings.debug.hotfixAlreadyLatest'));
    } catch (error) {
      const withReason = (reason: string) => t('settings.debug.hotfixApplyErrorWithReason', { reason });
      onToast(formatHotfixErrorMessage(error, t('settings.debug.hotfixApplyError'), withReason));
    }
    // Reached both when there was nothing newer and after an error, so the button can be pressed
    // again.
    setPhase('idle');
  });

  return (
    <View style={styles.card}>
      <DebugButton disabled={disabled || isBusy} onPress={() => void apply()}>
        <Text accessibilityLiveRegion="polite" style={[styles.label, face('400')]}>
          {t(`settings.debug.${label}`, { progress: percentOf(progress ?? 0) })}
        </Text>
      </DebugButton>
      {progress === null ? null : (
        <View
          role="progressbar"
          aria-valuemin={0}
          aria-valuemax={100}
          aria-valuenow={percentOf(progress)}
          style={styles.bar}
        >
          <View style={[styles.filled, { width: `${progress * 100}%` }]} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10, padding: Spacing.lg, borderRadius: 8, backgroundColor: Colors.cardBackground },
  label: { ...Typography.Body, color: '#FFFFFF', textAlign: 'center' },
  bar: { height: 6, overflow: 'hidden', borderRadius: Radius.pill, backgroundColor: inkBlackAlpha(0.08) },
  filled: { height: '100%', borderRadius: Radius.pill, backgroundColor: Colors.brand },
});
