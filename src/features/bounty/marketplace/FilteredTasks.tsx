import { useState, type ReactNode } from 'react';
import { View } from 'react-native';
import { look } from '../task/look';
import { BountyCategoryStrip } from './BountyCategoryStrip';
import { BountyFilterSheet } from './BountyFilterSheet';
import { BountySortStrip } from './BountySortStrip';
import type { MarketplaceTasks } from './useBountyMarketplaceTasksViewModel';

/** What stands around either list of the marketplace: the two strips, the filter sheet and the toast. */
export function FilteredTasks({ model, children }: { model: MarketplaceTasks; children: ReactNode }) {
  const [isSheetShown, setIsSheetShown] = useState(false);
  const { choices, listKey, toast } = model;
  return (
    <View style={look.fill}>
      <BountyCategoryStrip
        categories={choices.filterTags}
        selectedKeys={choices.selectedFilterTagKeys}
        onToggle={choices.toggleFilterTag}
        onClear={choices.clearFilterTags}
      />
      <BountySortStrip
        selectedSort={choices.selectedSort}
        hasActiveFilter={choices.hasActiveFilter}
        onSortChange={choices.setSort}
        onFilterPress={() => setIsSheetShown(true)}
      />
      <View key={listKey} style={look.fill}>
        {children}
      </View>
      {toast}
      <BountyFilterSheet visible={isSheetShown} choices={choices} onClose={() => setIsSheetShown(false)} />
    </View>
  );
}
