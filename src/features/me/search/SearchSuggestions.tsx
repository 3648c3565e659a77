import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { DISMISS_ON_DRAG } from '@/platform/text/keyboard';
import { FormScrollView } from '@/ui/forms/FormScrollView';
import { ChevronDownIcon } from '@/ui/icons/line';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, inkBlackAlpha, pageHorizontalPadding, quietInk, Spacing } from '@/ui/tokens';
import { useRecentSearchStore } from './recentSearchStore';

/** The same in every language. */
const TRENDING_SEARCHES = [
  'Tarot card reading',
  'AI caring for humanity',
  'Lo-fi beats',
  'Dream journal',
  'Pixel art',
  'Bedtime story',
  'Synthwave',
];

const COLLAPSED_TERMS = 6;

/** What to search for while nothing is typed: the history, and what is trending. */
export function SearchSuggestions({ onSelect }: { onSelect: (term: string) => void }) {
  const { t } = useTranslation('discover');
  const text = useTextStyles();
  const { bottom } = useSafeAreaInsets();
  const { recent, clearRecent } = useRecentSearchStore();
  const [isExpanded, setIsExpanded] = useState(false);
  const shown = isExpanded ? recent : recent.slice(0, COLLAPSED_TERMS);
  const chipOf = (term: string) => <Chip key={term} label={term} onPress={() => onSelect(term)} />;

  return (
    <FormScrollView
      testID="search-suggestions"
      keyboardDismissMode={DISMISS_ON_DRAG}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.content, { paddingBottom: bottom + Spacing.lg }]}
    >
      {recent.length > 0 ? (
        <View style={styles.section}>
          <View style={styles.header}>
            <Text role="heading" style={text.title}>
              {t('searchScreen.history')}
            </Text>
            <Pressable role="button" hitSlop={8} testID="search-history-clear" onPress={clearRecent}>
              <Text style={text.bodyQuiet}>{t('searchScreen.clearHistory')}</Text>
            </Pressable>
          </View>
          <View style={styles.cloud} testID="search-history">
            {shown.map(chipOf)}
            {shown.length < recent.length ? (
              <Pressable
                role="button"
                aria-label={t('searchScreen.viewAll')}
                hitSlop={6}
                testID="search-history-expand"
                onPress={() => setIsExpanded(true)}
                style={({ pressed }) => [styles.chip, styles.expand, pressed && styles.pressed]}
              >
                <ChevronDownIcon size={16} color={quietInk} />
              </Pressable>
            ) : null}
          </View>
        </View>
      ) : null}
      <View style={styles.section}>
        <Text role="heading" style={[text.title, styles.trending]}>{`🔥 ${t('searchScreen.trending')}`}</Text>
        <View style={styles.cloud} testID="search-trending">
          {TRENDING_SEARCHES.map(chipOf)}
        </View>
      </View>
    </FormScrollView>
  );
}

function Chip({ label, onPress }: { label: string; onPress: () => void }) {
  const text = useTextStyles();
  return (
    <Pressable
      role="button"
      hitSlop={6}
      onPress={onPress}
      style={({ pressed }) => [styles.chip, pressed && styles.pressed]}
    >
      <Text numberOfLines={1} style={text.body}>
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  content: { gap: Spacing.xxl, paddingTop: Spacing.lg, paddingHorizontal: pageHorizontalPadding },
  section: { gap: Spacing.md },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  trending: { color: Colors.like },
  cloud: { flexDirection: 'row', flexWrap: 'wrap', gap: Spacing.md },
  chip: {
    maxWidth: '100%',
    minHeight: 34,
    justifyContent: 'center',
    paddingHorizontal: 14,
    paddingVertical: 6,
    borderWidth: 1,
    borderColor: inkBlackAlpha(0.2),
    borderRadius: 18,
  },
  expand: { paddingHorizontal: 10 },
  pressed: { opacity: 0.6 },
});
