/*
 * Sends the activation request and shows whether activating is possible, under way or done. Label
 * and lock follow the task result passed in, not the answer to the request; the answer just
 * decides whether success is reported.
 */
import { StyleSheet } from 'react-native';
import { activateAgent } from '@/core/api/account';
import { useCommand } from '@/core/commands/commands';
import type { ActivationTaskResult } from '@/core/records/account';
import { useTranslation } from '@/i18n/i18n';
import { PillButton } from '@/ui/buttons/PillButton';

interface ActivateButtonProps {
  taskResult: ActivationTaskResult | null;
  onActivationSuccess?: () => void;
}

const isActivated = (result?: ActivationTaskResult | null) => result?.agentActivationStatus === 'active';

export function ActivateButton({ taskResult, onActivationSuccess }: ActivateButtonProps) {
  const { t } = useTranslation('activation');
  // A rejected request becomes null, which doesn't count as active, so a failure and an answer
  // with another status both end without the callback.
  const activate = useCommand(async () => {
    // After a failure the button is there to be pressed again.
    if (isActivated(await activateAgent().catch(() => null))) onActivationSuccess?.();
  });
  // A missing result or flag keeps the button locked, as does an agent that is already active.
  const canActivate = taskResult?.activationEligible === true && !isActivated(taskResult);
  return (
    <PillButton
      testID="activate-agent-button"
      label={isActivated(taskResult) ? t('buttons.activated') : t('buttons.activate')}
      tone={canActivate ? 'brand' : 'sand'}
      disabled={!canActivate}
      loading={activate.running.size > 0}
      onPress={() => void activate()}
      style={!canActivate && styles.disabled}
    />
  );
}

const styles = StyleSheet.create({ disabled: { opacity: 0.6 } });
