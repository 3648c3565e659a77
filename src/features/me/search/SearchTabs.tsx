import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { ChoicePill } from '@/ui/buttons/ChoicePill';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';

const SEARCH_TABS = ['all', 'posts', 'people'] as const;
export type SearchTab = (typeof SEARCH_TABS)[number];

export function SearchTabs({ active, onChange }: { active: SearchTab; onChange: (tab: SearchTab) => void }) {
  const { t } = useTranslation('discover');
  return (
    <View role="tablist" style={styles.row}>
      {SEARCH_TABS.map((tab) => (
        <ChoicePill
          key={tab}
          isTab
          label={t(`searchScreen.tabs.${tab}`)}
          selected={tab === active}
          testID={`search-tab-${tab}`}
          onPress={() => onChange(tab)}
          style={styles.tab}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    gap: Spacing.sm,
    paddingVertical: Spacing.sm,
    paddingHorizontal: pageHorizontalPadding,
  },
  tab: { minWidth: 72 },
});
