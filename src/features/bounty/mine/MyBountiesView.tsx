import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { BountyTaskStatusGroup } from '@/core/records/bounty';
import { useUserProfileStore } from '@/core/stores/userProfileStore';
import { useTranslation } from '@/i18n/i18n';
import { ChoicePill } from '@/ui/buttons/ChoicePill';
import { ChoiceStrip } from '@/ui/buttons/ChoiceStrip';
import { PagedListView } from '@/ui/lists/PagedListView';
import { EmptyStateView } from '@/ui/states/EmptyStateView';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { useBountyNavigation } from '../task/useBountyNavigation';
import { BountyItemView } from './BountyItemView';
import { useMyBountiesViewModel } from './useMyBountiesViewModel';

const GROUPS: readonly BountyTaskStatusGroup[] = ['active', 'draft', 'pending', 'done'];

export function MyBountiesView({ bottomInset }: { bottomInset: number }) {
  const { t } = useTranslation('bounty');
  const [selected, setSelected] = useState<BountyTaskStatusGroup>('active');
  const { list, counts, askToDelete } = useMyBountiesViewModel(selected);
  const { openTask, openDraft } = useBountyNavigation();
  const profile = useUserProfileStore((state) => state.profile);
  const me = profile && { id: profile.id, name: profile.name ?? '', avatarUrl: profile.avatarUrl };

  return (
    <>
      <ChoiceStrip rowStyle={styles.chips}>
        {GROUPS.map((group) => {
          const label = t(`myBounties.groups.${group}`);
          const count = counts?.[group];
          return (
            <ChoicePill
              key={group}
              label={count ? `${label} ${count}` : label}
              selected={group === selected}
              onPress={() => setSelected(group)}
            />
          );
        })}
      </ChoiceStrip>
      <PagedListView
        testID="my-bounties"
        list={list}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) =>
          item.status === 'draft' ? (
            <BountyItemView
              task={item}
              actorOverride={me}
              onPress={openDraft}
              draftActions={{ onEdit: () => openDraft(item), onDelete: () => askToDelete(item) }}
            />
          ) : (
            <BountyItemView task={item} actorOverride={me} onPress={openTask} />
          )
        }
        gap={Spacing.lg}
        ListEmptyComponent={
          <EmptyStateView
            variant="noResults"
            title={t('myBounties.empty')}
            subtitle={t('myBounties.emptySubtitle')}
          />
        }
        contentContainerStyle={{ paddingHorizontal: pageHorizontalPadding, paddingBottom: bottomInset }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  chips: {
    flexGrow: 1,
    justifyContent: 'space-between',
    gap: 6,
    paddingHorizontal: pageHorizontalPadding,
    paddingVertical: Spacing.md,
  },
});
