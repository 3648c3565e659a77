/*
 * Asks for a birth date and saves it. The date, the saving flag and the failure flag all live in
 * useBirthdaySetup; this screen only draws them and reports choices back. Control runs from the
 * picker to choose, and from the button to confirm.
 */
import { Image } from 'expo-image';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import cake from '@/assets/images/onboarding/cake_day.png';
import { useFormats } from '@/core/format/useFormats';
import { useTranslation } from '@/i18n/i18n';
import { useRouteParams } from '@/navigation/routeParams';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { PillButton } from '@/ui/buttons/PillButton';
import { DateCellsPicker } from '@/ui/dates/DateCellsPicker';
import { SpokenText } from '@/ui/text/SpokenText';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Spacing } from '@/ui/tokens';
import { AgentAppPage } from './frame/AgentAppPage';
import { useBirthdaySetup } from './kdate/useBirthdaySetup';

/**
 * Months count from zero, so this is 1 January 1900 in the device's local time.
 */
const EARLIEST_BIRTH_DATE = new Date(1900, 0, 1);

/**
 * The controls follow the hook's state: the picker is locked during a save, and the button stays
 * disabled until there is a date and shows its loading state while saving. A failure adds an alert
 * above the button and leaves both in place, so the user can confirm again.
 */
export function KDateBirthdaySetupScreen() {
  const { t } = useTranslation('common');
  const text = useTextStyles();
  // The picker's latest date is taken from this clock at each render, which rules out days still
  // to come.
  const { nowMs } = useFormats();
  const { agentId = '' } = useRouteParams();
  // The larger of the inset and Spacing.lg, plus Spacing.lg once more: on a device with no bottom
  // inset this makes twice Spacing.lg.
  const paddingBottom = Math.max(useSafeAreaInsets().bottom, Spacing.lg) + Spacing.lg;
  // The way out is handed to the hook, and nothing else on this screen leaves it after confirming.
  const { birthDate, choose, confirm, isSaving, hasFailed } = useBirthdaySetup(useLeaveScreen());
  return (
    <AgentAppPage appId="k_date" agentId={agentId}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.page, { paddingBottom }]}
      >
        <Text role="heading" style={[text.heading, styles.centered]}>
          {t('kdate.birthdaySetup.title')}
        </Text>
        <Text style={[text.bodyQuiet, styles.centered]}>{t('kdate.birthdaySetup.subtitle')}</Text>
        <Image aria-hidden source={cake} contentFit="contain" style={styles.cake} />
        <DateCellsPicker
          value={birthDate}
          onChange={choose}
          minimumDate={EARLIEST_BIRTH_DATE}
          maximumDate={new Date(nowMs())}
          sheetTitle={t('kdate.birthdaySetup.title')}
          disabled={isSaving}
        />
        <View style={styles.actions}>
          {hasFailed ? (
            <SpokenText role="alert" style={[text.error, styles.centered]}>
              {t('kdate.birthdaySetup.saveFailed')}
            </SpokenText>
          ) : null}
          <PillButton
            label={t('buttons.confirm')}
            disabled={!birthDate}
            loading={isSaving}
            onPress={() => void confirm()}
            style={(!birthDate || isSaving) && styles.disabled}
          />
          <Text style={[text.captionQuiet, styles.centered]}>{t('kdate.birthdaySetup.immutableNote')}</Text>
        </View>
      </ScrollView>
    </AgentAppPage>
  );
}

/**
 * The disabled style is applied both without a date and during a save.
 */
const styles = StyleSheet.create({
  page: { gap: Spacing.xs, paddingTop: Spacing.xxl, paddingHorizontal: Spacing.xxl },
  centered: { textAlign: 'center' },
  cake: { alignSelf: 'center', width: 180, height: 180, marginVertical: Spacing.xxl },
  actions: { gap: Spacing.md, marginTop: Spacing.xxl },
  disabled: { opacity: 0.4 },
});
