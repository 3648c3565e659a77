/*
 * Shows build and update details and lets a tester apply an update, change the API address and
 * flip a debug switch. The outer component admits only an unlocked store; the inner one draws the
 * page. `useDebugSettings` holds the state that the controls share: the update view reports to it
 * when it is busy, and its `isLocked` and `isRestarting` flags disable the controls. Messages from
 * all of them end in one toast.
 */
import Constants from 'expo-constants';
import { useRouter } from 'expo-router';
import { useEffect } from 'react';
import { ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { DEFAULT_API_BASE } from '@/core/api/request/services';
import { useDebugSettingsStore } from '@/core/stores/debugSettingsStore';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { appInfo } from '@/platform/app/appInfo';
import { updates } from '@/platform/app/updates';
import { copyText } from '@/platform/device/clipboard';
import { AuthTextField } from '@/ui/forms/AuthTextField';
import { useKeyboardAvoidance } from '@/ui/forms/useKeyboardAvoidance';
import { Toolbar } from '@/ui/headers/Toolbar';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, inkBlackAlpha, pageHorizontalPadding, Spacing, Typography } from '@/ui/tokens';
import { useToast } from '@/ui/useToast';
import { SettingsCard } from '../settings/SettingsCard';
import { DebugButton } from './DebugButton';
import { DebugHotfixUpdateView } from './DebugHotfixUpdateView';
import { DebugToggle } from './DebugToggle';
import { useDebugSettings } from './useDebugSettings';

/**
 * Keeps the page behind the unlock flag. The page is a component of its own, so none of its hooks
 * run while the screen is locked.
 */
export function DebugScreen() {
  const router = useRouter();
  const isUnlocked = useDebugSettingsStore((state) => state.isScreenUnlocked);
  // Navigating is a side effect and has to wait until after the render. It also runs if the flag
  // is withdrawn while the screen is open.
  useEffect(() => {
    if (!isUnlocked) goBackOrReplace(router);
  }, [isUnlocked, router]);
  return isUnlocked ? <DebugPage /> : null;
}

/**
 * The address field and the confirm button share `debug.confirm`, so the keyboard's done key does
 * the same as a press. The button's bar stands outside the scroll view and stays in sight however
 * far the content is scrolled.
 */
function DebugPage() {
  const router = useRouter();
  const insets = useSafeAreaInsets();
  const keyboard = useKeyboardAvoidance(useWindowDimensions().height);
  const face = useTextFace();
  const { t } = useTranslation('me');
  const { showToast, toast } = useToast();
  // The hook gets `showToast` so that its own messages appear in the same toast as those of the
  // update view and the copy action.
  const debug = useDebugSettings(showToast);

  // Keeps at least `Spacing.xl` below the confirm button on devices with a small bottom inset or
  // none. While the keyboard is visible the bar uses `Spacing.md` instead, since the page is
  // already padded by the keyboard's offset.
  const bottomSpace = Math.max(insets.bottom, Spacing.xl);
  const { channel, runtimeVersion } = updates.running;
  // Trimmed here because it also decides about copying: a blank id becomes an empty string, which
  // gives the row no copy action and the text for unknown.
  const updateId = updates.running.updateId?.trim();
  // Null, undefined and blank text turn into the word for unknown. The number 0 survives, as it is
  // made a string before the `||`: 0 gives '0'.
  const textOf = (value: string | number | null | undefined) =>
    String(value ?? '').trim() || t('settings.debug.unknown');

  // The toast waits for the copy, so a failed copy announces nothing; the caller swallows the
  // rejection.
  const copyUpdateId = async (id: string) => {
    await copyText(id);
    showToast(t('settings.debug.updateIdCopied'));
  };

  return (
    <View style={[styles.page, { paddingTop: insets.top, paddingBottom: keyboard.offset }]}>
      <Toolbar title={t('settings.debug.title')} onBack={() => goBackOrReplace(router)} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <SettingsCard
          rows={[
            {
              title: t('settings.debug.buildVersionCode'),
              msg: textOf(appInfo.build ?? Constants.expoConfig?.android?.versionCode),
            },
            { title: t('settings.debug.updatesChannel'), msg: textOf(channel) },
            { title: t('settings.debug.updatesRuntimeVersion'), msg: textOf(runtimeVersion) },
            {
              title: t('settings.debug.updatesUpdateId'),
              msg: textOf(updateId),
              onCopy: updateId ? () => void copyUpdateId(updateId).catch(() => undefined) : undefined,
              copyAccessibilityLabel: t('settings.debug.copyUpdatesUpdateId'),
            },
          ]}
        />
        <DebugHotfixUpdateView
          disabled={debug.isRestarting}
          onBusyChange={debug.setIsHotfixBusy}
          onToast={showToast}
        />
        <View style={styles.card}>
          <AuthTextField
            label={t('settings.debug.apiAddress')}
            value={debug.apiBaseUrl}
            onChangeText={debug.setApiBaseUrl}
            onSubmitEditing={() => void debug.confirm()}
            editable={!debug.isLocked}
            placeholder={DEFAULT_API_BASE}
            keyboardType="url"
            autoCapitalize="none"
            returnKeyType="done"
          />
        </View>
        <View style={[styles.card, styles.switch]}>
          <Text style={[styles.text, face('400')]}>{t('settings.debug.toggleLabel')}</Text>
          <DebugToggle
            value={debug.isEnabled}
            onValueChange={debug.setEnabled}
            disabled={debug.isLocked}
            accessibilityLabel={t('settings.debug.toggleLabel')}
          />
        </View>
      </ScrollView>
      <View style={[styles.confirmBar, { paddingBottom: keyboard.visible ? Spacing.md : bottomSpace }]}>
        <DebugButton disabled={debug.isLocked} onPress={() => void debug.confirm()}>
          <Text style={[styles.confirmLabel, face('600')]}>
            {t(debug.isRestarting ? 'settings.debug.restarting' : 'settings.debug.confirm')}
          </Text>
        </DebugButton>
      </View>
      {toast}
    </View>
  );
}

/**
 * The update view brings a card of its own, so `card` here serves just the address field and the
 * switch row. `switch` is laid over it to put the label and the toggle at opposite ends.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background },
  content: { gap: 12, paddingHorizontal: pageHorizontalPadding, paddingVertical: Spacing.md },
  card: { padding: Spacing.lg, borderRadius: 8, backgroundColor: Colors.cardBackground },
  text: { ...Typography.Body, color: Colors.text },
  switch: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  confirmBar: {
    paddingTop: Spacing.md,
    paddingHorizontal: pageHorizontalPadding,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: inkBlackAlpha(0.08),
  },
  confirmLabel: { ...Typography.Title, color: '#FFFFFF' },
});
