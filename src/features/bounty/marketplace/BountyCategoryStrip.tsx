import { Image } from 'expo-image';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import type { BountyTaskFilters } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { selectedState } from '@/platform/screens/screenReader';
import { SIDEWAYS } from '@/ui/lists/sideways';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { inkBlackAlpha, Radius, Spacing } from '@/ui/tokens';
import { ALL_TYPES_ICON } from '../task/pictures';
import { categoryIconOf, type CategoryIcon } from './marketplaceRules';

interface BountyCategoryStripProps {
  categories: BountyTaskFilters['filterTags'];
  selectedKeys: readonly string[];
  onToggle: (key: string) => void;
  onClear: () => void;
}

export function BountyCategoryStrip({
  categories,
  selectedKeys,
  onToggle,
  onClear,
}: BountyCategoryStripProps) {
  const { t } = useTranslation('bounty');
  return (
    <ScrollView
      {...SIDEWAYS}
      testID="bounty-categories"
      style={styles.strip}
      contentContainerStyle={styles.chips}
    >
      <CategoryChip
        label={t('filters.all')}
        icon={{ kind: 'picture', source: ALL_TYPES_ICON }}
        selected={selectedKeys.length === 0}
        onPress={onClear}
      />
      {categories.map((category) => (
        <CategoryChip
          key={category.key}
          label={category.title}
          icon={categoryIconOf(category)}
          selected={selectedKeys.includes(category.key)}
          onPress={() => onToggle(category.key)}
        />
      ))}
    </ScrollView>
  );
}

interface CategoryChipProps {
  label: string;
  icon: CategoryIcon | null;
  selected: boolean;
  onPress: () => void;
}

function CategoryChip({ label, icon, selected, onPress }: CategoryChipProps) {
  const text = useTextStyles();
  return (
    <Pressable
      role="button"
      aria-label={label}
      {...selectedState(selected)}
      onPress={onPress}
      style={styles.chip}
    >
      <View style={[styles.box, selected && styles.selectedBox]}>
        {icon?.kind === 'picture' ? (
          <Image
            accessibilityLabel=""
            source={icon.source}
            contentFit="contain"
            cachePolicy="disk"
            style={selected ? styles.selectedPicture : styles.picture}
          />
        ) : null}
        {icon?.kind === 'glyph' ? (
          <Text allowFontScaling={false} numberOfLines={1} style={styles.glyph}>
            {icon.text}
          </Text>
        ) : null}
      </View>
      <Text
        numberOfLines={1}
        maxFontSizeMultiplier={1.15}
        style={selected ? text.captionStrong : text.captionQuiet}
      >
        {label}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0 },
  chips: { gap: Spacing.sm, paddingHorizontal: Spacing.lg, paddingTop: Spacing.sm },
  chip: { width: 58, alignItems: 'center', gap: 6 },
  box: { width: 54, height: 54, alignItems: 'center', justifyContent: 'center', borderRadius: Radius.card },
  selectedBox: { backgroundColor: inkBlackAlpha(0.05) },
  picture: { width: 51, height: 51 },
  selectedPicture: { width: 64, height: 64, transform: [{ rotate: '15deg' }] },
  glyph: { fontSize: 28 },
});
