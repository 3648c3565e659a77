/*
 * Wraps the shared invite card in a settings page with a description and a toast. It calls the
 * activation hook itself, so the grant is loaded here too and doesn't depend on the activation
 * page having been opened.
 */
import { StyleSheet, Text } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { FormScrollView } from '@/ui/forms/FormScrollView';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { useToast } from '@/ui/useToast';
import { InviteCodeCard } from './activation/InviteCodeCard';
import { useActivationState } from './activation/useActivationState';

/** The page of the settings on which a friend's code is entered. */
export function InviteCodeScreen() {
  const { t } = useTranslation('me');
  const text = useTextStyles();
  const { showToast, toast } = useToast();
  // Until a result is stored the grant counts as false, so the card shows its input field at once
  // instead of waiting for the load.
  const { taskResult } = useActivationState();
  return (
    <ToolbarPage title={t('settings.inviteCode')}>
      <FormScrollView contentContainerStyle={styles.column}>
        <Text style={text.captionQuiet}>{t('settings.inviteCodeDescription')}</Text>
        <InviteCodeCard inviteGranted={taskResult?.inviteGranted === true} onInviteError={showToast} />
      </FormScrollView>
      {toast}
    </ToolbarPage>
  );
}

const styles = StyleSheet.create({
  column: { gap: Spacing.lg, paddingVertical: Spacing.md, paddingHorizontal: pageHorizontalPadding },
});
