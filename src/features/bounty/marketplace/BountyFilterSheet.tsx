import type { ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { ChoicePill } from '@/ui/buttons/ChoicePill';
import { BottomSheet } from '@/ui/sheets/BottomSheet';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Spacing } from '@/ui/tokens';
import { look } from '../task/look';
import type { FilterChoices } from './useBountyMarketplaceTasksViewModel';

interface BountyFilterSheetProps {
  visible: boolean;
  choices: FilterChoices;
  onClose: () => void;
}

/** All choices of a list, laid out in full. Each applies at once; "Done" only closes the sheet. */
export function BountyFilterSheet({ visible, choices, onClose }: BountyFilterSheetProps) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const { filterTags, selectedFilterTagKeys, sorts, selectedSort, statuses, selectedStatus } = choices;
  return (
    <BottomSheet
      visible={visible}
      label={t('filters.sheetTitle')}
      handle="dragsHandle"
      dim={0.28}
      maxHeightShare={0.85}
      onClose={onClose}
      style={styles.sheet}
    >
      <View style={look.spread}>
        <Text role="heading" style={text.title}>
          {t('filters.sheetTitle')}
        </Text>
        <Pressable role="button" hitSlop={8} onPress={onClose}>
          <Text style={[text.bodyStrong, look.price]}>{t('common:buttons.done')}</Text>
        </Pressable>
      </View>
      <ScrollView>
        {filterTags.length > 0 ? (
          <Section title={t('filters.sectionType')}>
            <View style={look.wrap}>
              <ChoicePill
                label={t('filters.all')}
                selected={selectedFilterTagKeys.length === 0}
                onPress={choices.clearFilterTags}
              />
              {filterTags.map(({ key, title }) => (
                <ChoicePill
                  key={key}
                  label={title}
                  selected={selectedFilterTagKeys.includes(key)}
                  onPress={() => choices.toggleFilterTag(key)}
                />
              ))}
            </View>
          </Section>
        ) : null}
        <Section title={t('filters.sectionSort')}>
          <View role="radiogroup">
            {sorts.map((sort) => (
              <Pressable
                key={sort}
                role="radio"
                aria-checked={sort === selectedSort}
                onPress={() => choices.setSort(sort)}
                style={[look.spread, styles.sort]}
              >
                <Text style={sort === selectedSort ? text.bodyStrong : text.body}>
                  {t(`sort.${sort}`, sort)}
                </Text>
                {sort === selectedSort ? (
                  <Text aria-hidden style={text.bodyStrong}>
                    ✓
                  </Text>
                ) : null}
              </Pressable>
            ))}
          </View>
        </Section>
        {statuses.length > 0 ? (
          <Section title={t('filters.sectionStatus')}>
            <View style={look.wrap}>
              <ChoicePill
                label={t('filters.statusAll')}
                selected={selectedStatus === null}
                onPress={() => choices.setStatus(null)}
              />
              {statuses.map((status) => (
                <ChoicePill
                  key={status}
                  label={t(`status.${status}`, status)}
                  selected={status === selectedStatus}
                  onPress={() => choices.setStatus(status)}
                />
              ))}
            </View>
          </Section>
        ) : null}
      </ScrollView>
    </BottomSheet>
  );
}

function Section({ title, children }: { title: string; children: ReactNode }) {
  const text = useTextStyles();
  return (
    <View style={styles.section}>
      <Text role="heading" style={[text.captionQuiet, styles.sectionTitle]}>
        {title}
      </Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { paddingTop: 0 },
  section: { gap: Spacing.sm, paddingTop: Spacing.xl },
  sectionTitle: { letterSpacing: 0.6, textTransform: 'uppercase' },
  sort: { minHeight: 44 },
});
