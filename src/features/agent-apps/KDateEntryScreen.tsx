/*
 * Shows a single kdate entry as a card in the middle of the page. KDatePage supplies the agent's
 * data, and the entry is then looked up in the same worded list that the overview screen draws.
 */
import { StyleSheet, View } from 'react-native';
import { useRouteParams } from '@/navigation/routeParams';
import { pageHorizontalPadding } from '@/ui/tokens';
import { KDateDetailCard } from './kdate/KDateDetailCard';
import { KDatePage } from './kdate/KDatePage';
import { parseKdateEntryId, type KdateEntryId } from './kdate/kdateRules';
import type { KdateData } from './kdate/useKdateViewModel';
import { useWordedEntries } from './kdate/useWordedEntries';

export function KDateEntryScreen() {
  const { agentId = '', entryId } = useRouteParams();
  return (
    <KDatePage agentId={agentId}>{(data) => <Entry id={parseKdateEntryId(entryId)} data={data} />}</KDatePage>
  );
}

function Entry({ id, data }: { id: KdateEntryId | null; data: KdateData }) {
  // An entryId that parses to null, or one the agent does not have, matches nothing and leaves the
  // body empty.
  const entry = useWordedEntries(data).find(({ entryId }) => entryId === id);
  return <View style={styles.body}>{entry ? <KDateDetailCard {...entry} /> : null}</View>;
}

/**
 * The bottom padding of 96 lifts the centred card by half of that, 48 points above the true
 * middle.
 */
const styles = StyleSheet.create({
  body: { flex: 1, justifyContent: 'center', paddingHorizontal: pageHorizontalPadding, paddingBottom: 96 },
});
