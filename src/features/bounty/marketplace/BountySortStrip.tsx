import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import type { BountySort } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { ChoicePill } from '@/ui/buttons/ChoicePill';
import { FilterIcon, SortByPriceIcon } from '@/ui/icons/line';
import { SIDEWAYS } from '@/ui/lists/sideways';
import { Colors, Spacing } from '@/ui/tokens';
import { look } from '../task/look';

interface BountySortStripProps {
  selectedSort: BountySort;
  hasActiveFilter: boolean;
  onSortChange: (sort: BountySort) => void;
  onFilterPress: () => void;
}

export function BountySortStrip({
  selectedSort,
  hasActiveFilter,
  onSortChange,
  onFilterPress,
}: BountySortStripProps) {
  const { t } = useTranslation('bounty');
  const choose = (sort: BountySort) => ({
    selected: sort === selectedSort,
    onPress: () => onSortChange(sort),
  });
  return (
    <View style={look.row}>
      <ScrollView {...SIDEWAYS} contentContainerStyle={styles.chips}>
        <ChoicePill label={t('filters.all')} {...choose('default')} />
        <ChoicePill label={t('sort.latest_desc')} {...choose('latest_desc')} />
        <ChoicePill
          label={t('marketplace.sort.price')}
          icon={(color) => <SortByPriceIcon size={12} color={color} />}
          selected={selectedSort === 'reward_desc' || selectedSort === 'reward_asc'}
          onPress={() => onSortChange(selectedSort === 'reward_desc' ? 'reward_asc' : 'reward_desc')}
        />
        <ChoicePill label={t('marketplace.sort.bestSellers')} {...choose('popular_desc')} />
      </ScrollView>
      <Pressable
        role="button"
        aria-label={t('filters.openSheet')}
        hitSlop={10}
        onPress={onFilterPress}
        style={styles.filter}
      >
        <FilterIcon size={20} color={Colors.text} />
        {hasActiveFilter ? <View style={styles.dot} /> : null}
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { gap: 6, paddingLeft: Spacing.lg, paddingVertical: Spacing.md },
  filter: { marginRight: Spacing.lg, padding: Spacing.xs },
  dot: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: Colors.like,
  },
});
