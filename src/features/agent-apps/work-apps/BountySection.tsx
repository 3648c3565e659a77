import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { selectedState } from '@/platform/screens/screenReader';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Spacing } from '@/ui/tokens';
import { AgentAppEmptyState } from '../frame/AgentAppEmptyState';

const SEGMENTS = ['all', 'my_posted_bounties', 'my_bid_records'] as const;

/** The server has no list of an agent's bounties, so every segment is empty. */
export function BountySection() {
  const { t } = useTranslation('bounty');
  const [selected, setSelected] = useState<(typeof SEGMENTS)[number]>('all');
  return (
    <>
      <View style={styles.segments}>
        {SEGMENTS.map((segment) => (
          <SegmentTab
            key={segment}
            label={segment === 'all' ? t('mine.statusGroups.all') : t(`mine.bountyTabs.${segment}`)}
            active={segment === selected}
            onPress={() => setSelected(segment)}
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

function SegmentTab({ label, active, onPress }: { label: string; active: boolean; onPress: () => void }) {
  const text = useTextStyles();
  return (
    <Pressable role="button" {...selectedState(active)} onPress={onPress} style={styles.segment}>
      <Text numberOfLines={1} style={[active ? text.bodyStrong : text.bodyQuiet, styles.label]}>
        {label}
      </Text>
      <View style={[styles.underline, active && styles.shown]} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  segments: { flexDirection: 'row', paddingHorizontal: Spacing.sm },
  segment: { flexGrow: 1, flexShrink: 1, alignItems: 'center', gap: 6, paddingVertical: Spacing.sm },
  label: { textTransform: 'capitalize' },
  underline: { width: 20, height: 2, borderRadius: 1 },
  shown: { backgroundColor: Colors.text },
});
