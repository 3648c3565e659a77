/*
 * Lists an agent's kdate entries, with the first one also shown as a large card on top. KDatePage
 * supplies the data for the agent in the route, useWordedEntries turns it into entries ready to
 * draw, and a press on any of them opens its own page. An owner whose agent has no birthday entry
 * gets one more row, leading to the setup.
 */
import { useRouter } from 'expo-router';
import { ScrollView, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useTranslation } from '@/i18n/i18n';
import { buildKdateBirthdaySetupPath, buildKdateEntryPath } from '@/navigation/paths';
import { useRouteParams } from '@/navigation/routeParams';
import { cardGap, pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { KDateDetailCard } from './kdate/KDateDetailCard';
import { KDateEntryRow } from './kdate/KDateEntryRow';
import { KDatePage } from './kdate/KDatePage';
import { birthdayNameOf, kdateEntryTitle } from './kdate/kdateTexts';
import type { KdateData } from './kdate/useKdateViewModel';
import { useWordedEntries, type WordedEntry } from './kdate/useWordedEntries';

export function KDateScreen() {
  const { agentId = '' } = useRouteParams();
  return <KDatePage agentId={agentId}>{(data) => <Entries agentId={agentId} data={data} />}</KDatePage>;
}

function Entries({ agentId, data }: { agentId: string; data: KdateData }) {
  const { t } = useTranslation('common');
  const router = useRouter();
  const { bottom } = useSafeAreaInsets();
  const entries = useWordedEntries(data);
  // Undefined when there are no entries, and then no card is drawn. The featured entry is not
  // taken out of the rows: three entries make one card and three rows.
  const [featured] = entries;
  // Both conditions matter: visitors are not offered the setup, and the row goes away once a
  // birthday entry exists, so there are never two birthday rows from this.
  const offersSetup = data.agent.isOwner && !entries.some(({ entryId }) => entryId === 'birthday');
  // Shared by the card and the rows; the setup row has a path of its own, since there is no entry
  // to open yet.
  const open = ({ entryId }: WordedEntry) => router.navigate(buildKdateEntryPath(entryId, agentId));
  return (
    <ScrollView
      showsVerticalScrollIndicator={false}
      contentContainerStyle={[styles.list, { paddingBottom: bottom + Spacing.xxl }]}
    >
      {featured ? <KDateDetailCard {...featured} onPress={() => open(featured)} /> : null}
      {entries.map((entry) => (
        <KDateEntryRow key={entry.entryId} {...entry} onPress={() => open(entry)} />
      ))}
      {offersSetup ? (
        <KDateEntryRow
          entryId="birthday"
          title={kdateEntryTitle(t, 'birthday', birthdayNameOf(data.agent))}
          onPress={() => router.navigate(buildKdateBirthdaySetupPath(agentId))}
        />
      ) : null}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: { gap: cardGap, paddingTop: Spacing.md, paddingHorizontal: pageHorizontalPadding },
});
