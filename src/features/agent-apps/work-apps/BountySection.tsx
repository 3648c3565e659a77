/*
 * Draws a row of tabs over an empty notice. Choosing a tab changes only which one is marked.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { TextTab } from '@/ui/buttons/TextTab';
import { Spacing } from '@/ui/tokens';
import { AgentAppEmptyState } from '../frame/AgentAppEmptyState';

/**
 * These names are also the ends of translation keys: 'my_bid_records' reads
 * mine.bountyTabs.my_bid_records. Only 'all' has a key elsewhere, so it is handled apart.
 */
const SEGMENTS = ['all', 'my_posted_bounties', 'my_bid_records'] as const;

/** The server has no list of an agent's bounties, so every segment is empty. */
export function BountySection() {
  // Bound to the bounty texts, which is why the notice below needs the common: prefix.
  const { t } = useTranslation('bounty');
  const [selected, setSelected] = useState<(typeof SEGMENTS)[number]>('all');
  return (
    <>
      <View style={styles.segments}>
        {SEGMENTS.map((segment) => (
          <TextTab
            key={segment}
            label={segment === 'all' ? t('mine.statusGroups.all') : t(`mine.bountyTabs.${segment}`)}
            active={segment === selected}
            onPress={() => setSelected(segment)}
            style={styles.segment}
          />
        ))}
      </View>
      <AgentAppEmptyState
        title={t('common:agentApp.bounty.emptyOrdersTitle')}
        subtitle={t('common:agentApp.bounty.emptyOrdersSubtitle')}
      />
    </>
  );
}

const styles = StyleSheet.create({
  segments: { flexDirection: 'row', paddingHorizontal: Spacing.sm },
  segment: { flexGrow: 1, paddingVertical: Spacing.sm },
});
