import Constants from 'expo-constants';
import { useRouter } from 'expo-router';
import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useOwnProfile } from '@/core/api/ownProfile';
import { buildPrivacyPolicyUrl, buildTermsOfUseUrl, SUPPORT_EMAIL } from '@/core/api/request/services';
import { useDebugSettingsStore } from '@/core/stores/debugSettingsStore';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace, openSystemSettings } from '@/navigation/links/openDeeplink';
import { buildPopupPath, buildWebViewPath } from '@/navigation/paths';
import { APP_ROUTES } from '@/navigation/routes';
import { copyText } from '@/platform/device/clipboard';
import { device } from '@/platform/device/device';
import { Toolbar } from '@/ui/headers/Toolbar';
import { Colors, pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { useToast } from '@/ui/useToast';
import { ActionButton } from './ActionButton';
import { DeleteAccountConfirmDialog, SignOutConfirmDialog } from './ConfirmDialog';
import { noTaps, tapAgain } from './debugTaps';
import { LanguageBottomSheet } from './LanguageBottomSheet';
import { SettingsCard, type SettingsRow } from './SettingsCard';
import { useAccountActions } from './useAccountActions';
import { LANGUAGE_NAMES, useLanguageChoice } from './useLanguageChoice';
import { useSupportMail } from './useSupportMail';

const appVersion = Constants.expoConfig?.version ?? '0.1.0';
const NOTHING = '—';

export function SettingsScreen() {
  const router = useRouter();
  const insets = useSafeAreaInsets();
  const { t } = useTranslation('me');
  const profile = useOwnProfile();
  const { showToast, toast } = useToast();
  const account = useAccountActions(showToast);
  const language = useLanguageChoice();
  const openSupportMail = useSupportMail();
  const versionTaps = useRef(noTaps);

  const copyId = async (id: string) => {
    await copyText(id);
    showToast(t('settings.idCopied'));
  };

  const tapVersion = () => {
    const { series, opensDebug } = tapAgain(versionTaps.current, Date.now());
    versionTaps.current = series;
    if (!opensDebug) return;
    useDebugSettingsStore.getState().unlockScreen();
    router.navigate(APP_ROUTES.debug);
  };

  const webPage = (title: string, url: string): SettingsRow => ({
    title,
    hasMore: true,
    onItemClick: () => router.navigate(buildWebViewPath(url, title)),
  });

  const identityRows: SettingsRow[] | null = profile && [
    { title: t('settings.userName'), msg: profile.name || NOTHING, msgColor: Colors.text },
    {
      title: t('settings.userId'),
      msg: profile.id,
      onCopy: () => void copyId(profile.id).catch(() => undefined),
      copyAccessibilityLabel: t('settings.copyId'),
    },
    // Reads like a row that leads on; so far nothing can be changed behind it.
    {
      title: t('settings.email'),
      msg: profile.email || NOTHING,
      hasMore: true,
      onItemClick: () => undefined,
    },
  ];

  const widgetRow: SettingsRow = {
    title: t('settings.desktopWidget'),
    msg: t('settings.desktopWidgetMsg'),
    hasMore: true,
    onItemClick: () => router.navigate(buildPopupPath('nativeDesktopWidgetGuide')),
  };

  return (
    <View style={[styles.page, { paddingTop: insets.top }]}>
      <Toolbar title={t('settings.title')} onBack={() => goBackOrReplace(router)} />
      <ScrollView contentContainerStyle={[styles.content, { paddingBottom: insets.bottom + Spacing.xxl }]}>
        {identityRows ? <SettingsCard rows={identityRows} /> : null}
        <SettingsCard
          rows={[
            {
              title: t('settings.appVersion'),
              msg: appVersion,
              onItemClick: tapVersion,
              pressFeedbackEnabled: false,
            },
          ]}
        />
        <SettingsCard
          rows={[
            {
              title: t('settings.notifications'),
              hasMore: true,
              // The phone keeps these preferences; where it has no page for them, there is nothing to open.
              onItemClick: () => void openSystemSettings().catch(() => undefined),
            },
            {
              title: t('settings.inviteCode'),
              hasMore: true,
              onItemClick: () => router.navigate(APP_ROUTES.inviteCode),
            },
            ...(device.hasWidget ? [widgetRow] : []),
            {
              title: t('settings.language'),
              msg: LANGUAGE_NAMES[language.locale],
              hasMore: true,
              onItemClick: language.open,
            },
          ]}
        />
        <SettingsCard
          rows={[
            webPage(t('settings.privacyPolicies'), buildPrivacyPolicyUrl()),
            webPage(t('settings.termsOfUse'), buildTermsOfUseUrl()),
            {
              title: t('settings.support'),
              msg: SUPPORT_EMAIL,
              hasMore: true,
              onItemClick: () => void openSupportMail(),
            },
          ]}
        />
        <View style={styles.actions}>
          <ActionButton
            label={t(account.status === 'signingOut' ? 'settings.signingOut' : 'settings.signOut')}
            disabled={account.status !== 'idle'}
            onPress={() => account.ask('signOut')}
          />
          <ActionButton
            label={t(
              account.status === 'deletingAccount' ? 'settings.deletingAccount' : 'settings.deleteAccount',
            )}
            destructive
            disabled={account.status !== 'idle'}
            onPress={() => account.ask('deleteAccount')}
          />
        </View>
      </ScrollView>

      <LanguageBottomSheet
        visible={language.isOpen}
        locale={language.locale}
        pendingLocale={language.pendingLocale}
        supportedLocales={language.supportedLocales}
        bottomInset={Math.max(insets.bottom, Spacing.md)}
        title={t('settings.languageSelectorTitle')}
        cancelLabel={t('common:buttons.cancel')}
        getLocaleLabel={(code) => LANGUAGE_NAMES[code]}
        onClose={language.close}
        onSelect={language.choose}
      />
      <SignOutConfirmDialog
        visible={account.dialog === 'signOut'}
        pending={account.status !== 'idle'}
        onClose={account.closeDialog}
        onConfirm={() => void account.signOut()}
      />
      <DeleteAccountConfirmDialog
        visible={account.dialog === 'deleteAccount'}
        pending={account.status !== 'idle'}
        onClose={account.closeDialog}
        onConfirm={() => void account.deleteAccount()}
      />
      {toast}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background },
  content: { gap: 12, paddingHorizontal: pageHorizontalPadding, paddingTop: Spacing.md },
  actions: { gap: 8 },
});
