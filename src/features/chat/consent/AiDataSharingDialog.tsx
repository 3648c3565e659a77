import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { DOUBLE_PRESS_MS, useCommand } from '@/core/commands/commands';
import { useIsFresh } from '@/core/commands/useIsFresh';
import { clamp } from '@/core/format/numbers';
import { useTranslation } from '@/i18n/i18n';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { useModalExit } from '@/platform/screens/modalExit';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, InkBlack, inkBlackAlpha, quietInk, Radius, Spacing, Typography } from '@/ui/tokens';
import { useToast } from '@/ui/useToast';
import { useAiDataSharingStore } from './aiDataSharingStore';

/** Asks for the consent on behalf of a waiting action, and closes as soon as none waits. */
export function AiDataSharingDialog() {
  const { t } = useTranslation('common');
  const { activeRequest, accept, decline } = useAiDataSharingStore();
  const { showToast, toast } = useToast();
  const leave = useEffectEvent(useLeaveScreen());

  useModalExit(activeRequest);
  useEffect(() => {
    if (!activeRequest) leave();
  }, [activeRequest]);
  // Leaving without a decision, as the system's back action does, is a decline. So is another page on top: its own
  // actions would wait for this dialog.
  const isFocused = useIsFocused();
  useEffect(() => (isFocused ? decline : undefined), [isFocused, decline]);

  const agree = useCommand(() =>
    accept().catch((error: unknown) => {
      console.warn('[ai-data-sharing] failed to accept', error);
      showToast(t('states.error'));
    }),
  );

  if (!activeRequest) return null;
  return (
    <>
      <AiDataSharingDialogContainer
        isAccepting={agree.running.size > 0}
        onAccept={agree}
        onDecline={decline}
      />
      {toast}
    </>
  );
}

interface ContainerProps {
  isAccepting: boolean;
  onAccept: () => void;
  onDecline: () => void;
}

function AiDataSharingDialogContainer({ isAccepting, onAccept, onDecline }: ContainerProps) {
  const { t } = useTranslation('privacy');
  const face = useTextFace();
  const width = clamp(useWindowDimensions().width - 32, 208.8, 348);
  const title = t('aiDataSharingDialog.title');
  // The second of two quick presses on Send lands on the backdrop or on a button, and is no answer.
  const isLocked = useIsFresh(DOUBLE_PRESS_MS) || isAccepting;

  return (
    <View style={styles.page}>
      <Pressable
        role="button"
        aria-label={t('aiDataSharingDialog.notNow')}
        disabled={isLocked}
        onPress={onDecline}
        style={styles.backdrop}
      />
      <View role="alertdialog" aria-label={title} style={[styles.card, { width }]}>
        <Text role="heading" style={[styles.title, face('700')]}>
          {title}
        </Text>
        <ScrollView>
          <Text style={[styles.body, face('400')]}>{t('aiDataSharingDialog.body')}</Text>
        </ScrollView>
        <Pressable
          role="button"
          disabled={isLocked}
          onPress={() => onAccept()}
          style={({ pressed }) => [styles.button, styles.accept, (pressed || isAccepting) && styles.dimmed]}
        >
          <Text numberOfLines={2} style={[styles.label, face('600')]}>
            {t('aiDataSharingDialog.accept')}
          </Text>
        </Pressable>
        <Pressable
          role="button"
          disabled={isLocked}
          onPress={onDecline}
          style={({ pressed }) => [styles.button, pressed && styles.dimmed]}
        >
          <Text style={[styles.label, styles.quiet, face('400')]}>{t('aiDataSharingDialog.notNow')}</Text>
        </Pressable>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  card: {
    maxHeight: '86%',
    padding: Spacing.xxl,
    paddingBottom: Spacing.sm,
    borderRadius: Radius.buttonLg,
    backgroundColor: Colors.cardBackground,
  },
  title: { ...Typography.CardTitle, marginBottom: Spacing.md, color: InkBlack, textAlign: 'center' },
  body: { ...Typography.Body, lineHeight: 21, color: inkBlackAlpha(0.8), textAlign: 'center' },
  button: {
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: Spacing.lg,
    borderRadius: Radius.buttonLg,
  },
  accept: { marginTop: Spacing.xl, backgroundColor: InkBlack },
  label: { ...Typography.Body, color: '#FFFFFF', textAlign: 'center' },
  quiet: { color: quietInk },
  dimmed: { opacity: 0.72 },
});
