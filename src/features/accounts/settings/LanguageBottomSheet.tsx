import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import type { Language } from '@/i18n/i18n';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, inkBlackAlpha, Spacing, Typography } from '@/ui/tokens';
import { PRESSED_HIGHLIGHT } from './settingsColors';

interface LanguageBottomSheetProps {
  visible: boolean;
  locale: Language;
  /** The language that is being applied; it locks the sheet. */
  pendingLocale: Language | null;
  supportedLocales: readonly Language[];
  /** Room under the list. */
  bottomInset: number;
  title: string;
  cancelLabel: string;
  getLocaleLabel: (language: Language) => string;
  onClose: () => void;
  onSelect: (language: Language) => void;
}

export function LanguageBottomSheet(props: LanguageBottomSheetProps) {
  const { visible, locale, pendingLocale, supportedLocales, bottomInset } = props;
  const { title, cancelLabel, getLocaleLabel, onClose, onSelect } = props;
  const face = useTextFace();
  const isLocked = pendingLocale !== null;
  return (
    <BottomSheet
      visible={visible}
      label={title}
      handle="dragsHandle"
      dim={0.28}
      closeAccessibilityLabel={cancelLabel}
      onClose={onClose}
      style={[styles.sheet, { paddingBottom: bottomInset + Spacing.sm }]}
    >
      <View style={styles.header}>
        <Text role="heading" style={[styles.title, face('600')]}>
          {title}
        </Text>
        <Pressable
          role="button"
          aria-disabled={isLocked}
          disabled={isLocked}
          hitSlop={12}
          onPress={onClose}
          style={({ pressed }) => (pressed || isLocked) && styles.faded}
        >
          <Text style={[styles.text, face('400')]}>{cancelLabel}</Text>
        </Pressable>
      </View>
      <View role="radiogroup" aria-label={title} style={styles.list}>
        {supportedLocales.map((language, index) => (
          <Pressable
            key={language}
            role="radio"
            aria-checked={language === locale}
            aria-disabled={isLocked}
            disabled={isLocked}
            onPress={() => onSelect(language)}
            style={({ pressed }) => [
              styles.row,
              index < supportedLocales.length - 1 && styles.divided,
              pressed && styles.rowPressed,
            ]}
          >
            <Text style={[styles.text, face(language === locale ? '600' : '400')]}>
              {getLocaleLabel(language)}
            </Text>
            <LanguageMark isPending={language === pendingLocale} isCurrent={language === locale} />
          </Pressable>
        ))}
      </View>
    </BottomSheet>
  );
}

function LanguageMark({ isPending, isCurrent }: { isPending: boolean; isCurrent: boolean }) {
  const face = useTextFace();
  if (isPending) return <ActivityIndicator size="small" color={Colors.brand} />;
  return isCurrent ? (
    <Text aria-hidden style={[styles.text, face('700')]}>
      ✓
    </Text>
  ) : null;
}

const styles = StyleSheet.create({
  sheet: { paddingTop: 0 },
  header: {
    minHeight: 40,
    marginBottom: Spacing.sm,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Spacing.md,
  },
  title: { ...Typography.Title, flexShrink: 1, color: Colors.text },
  text: { ...Typography.Body, color: Colors.text },
  faded: { opacity: 0.4 },
  list: { overflow: 'hidden', borderRadius: 8, backgroundColor: Colors.cardBackground },
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Spacing.md,
    paddingHorizontal: Spacing.lg,
  },
  divided: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: inkBlackAlpha(0.08) },
  rowPressed: { backgroundColor: PRESSED_HIGHLIGHT },
});
