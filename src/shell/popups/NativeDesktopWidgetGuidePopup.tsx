/*
 * Shows a popup card with a sample of the widget above a title, a subtitle, a list of steps and a
 * button. It holds no state: the frame and the button both get the same `onClose`, so what closing
 * means is up to the caller. The texts come from the translations, and the keys for the steps are
 * built from the names in `STEPS`.
 */
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { clamp } from '@/core/format/numbers';
import { AgentDesktopLiveWidgetView } from '@/features/chat/shared/AgentDesktopLiveWidgetView';
import { useTranslation } from '@/i18n/i18n';
import { PlusIcon, SmartphoneIcon, SparklesIcon } from '@/ui/icons/line';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, inkBlackAlpha, quietInk } from '@/ui/tokens';
import { PopupButton } from './PopupButton';
import { PopupFrame } from './PopupFrame';

/**
 * The steps appear in this order. Each name is the end of a translation key as well as the React
 * key, so it must be unique, and renaming one means renaming its text too. `as const` keeps the
 * names as literal types instead of plain strings.
 */
const STEPS = [
  { name: 'openHomeScreen', Icon: SmartphoneIcon },
  { name: 'addWidget', Icon: PlusIcon },
  { name: 'chooseKestova', Icon: SparklesIcon },
] as const;

/** Explains how to add the widget to the phone's home screen. */
export function NativeDesktopWidgetGuidePopup({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation('common');
  const face = useTextFace();
  // Leaves 32 beside the card in total, within limits: a window 360 wide gives 328, one of 320
  // gives 300 rather than 288, and one of 412 gives 348.
  const width = clamp(useWindowDimensions().width - 32, 300, 348);
  // Used twice: as the label of the frame and as the visible header.
  const title = t('popups.nativeDesktopWidgetGuide.title');
  const testID = 'popup-native-desktop-widget-guide';
  return (
    <PopupFrame
      label={title}
      width={width}
      onClose={onClose}
      closeAccessibilityLabel={t('popups.close')}
      testID={testID}
    >
      <View style={styles.hero}>
        <AgentDesktopLiveWidgetView log={null} variant="agentLive" />
      </View>
      <View style={styles.content}>
        <Text accessibilityRole="header" style={[styles.title, face('700')]}>
          {title}
        </Text>
        <Text style={[styles.subtitle, face('400')]}>{t('popups.nativeDesktopWidgetGuide.subtitle')}</Text>
        <View style={styles.steps}>
          {STEPS.map(({ name, Icon }, index) => (
            <View key={name} style={[styles.step, index > 0 && styles.laterStep]}>
              <View style={styles.stepIcon}>
                <Icon size={16} color={Colors.text} strokeWidth={2} />
              </View>
              <Text style={[styles.stepText, face('500')]}>
                {t(`popups.nativeDesktopWidgetGuide.steps.${name}`)}
              </Text>
            </View>
          ))}
        </View>
        <PopupButton
          label={t('popups.nativeDesktopWidgetGuide.cta')}
          onPress={onClose}
          height={54}
          fontSize={19}
          testID={`${testID}-cta`}
        />
      </View>
    </PopupFrame>
  );
}

/**
 * A step has a minimum height and its text takes the rest of the row, so a long translation wraps
 * and the row grows. The icon's radius is half its side, which makes a circle.
 */
const styles = StyleSheet.create({
  hero: { height: 186, alignItems: 'center', justifyContent: 'center', backgroundColor: '#EAD9C7' },
  content: { paddingHorizontal: 28, paddingTop: 24, paddingBottom: 20 },
  title: { color: Colors.text, fontSize: 23, lineHeight: 29 },
  subtitle: { marginTop: 10, color: quietInk, fontSize: 15, lineHeight: 21 },
  steps: { marginTop: 20, marginBottom: 22 },
  step: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 4 },
  laterStep: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: inkBlackAlpha(0.12) },
  stepIcon: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: '#FFFFFF',
  },
  stepText: { flex: 1, color: Colors.text, fontSize: 14, lineHeight: 20 },
});
