/*
 * Loads an agent's profile and services through one hook and draws them in a page that can be
 * refreshed. The profile head comes first in both modes; below it, mode picks either the bounty
 * section or the service cards. Pressing a card navigates to the path built from its service id.
 */
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import type { AgentProfile, AgentService } from '@/core/records/agents';
import { useTranslation } from '@/i18n/i18n';
import { buildBountyTaskPath } from '@/navigation/paths';
import { useRoutePath } from '@/navigation/routeParams';
import { cardGap, pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { AgentAppEmptyState, NoAgent } from '../frame/AgentAppEmptyState';
import { RefreshablePage } from '../frame/RefreshablePage';
import type { TabContentProps } from '../frame/TabbedApp';
import { BountySection } from './BountySection';
import { ProfileHead } from './ProfileHead';
import { ServiceListCard } from './ServiceListCard';
import { useAgentWork, type WorkMode } from './useAgentWork';

/** An agent's page in the two work apps: its storefront in Solocraft, its bounties in kBounty. */
export function AgentBountyProfileView({ agentId, bottomInset, mode }: TabContentProps & { mode: WorkMode }) {
  // Runs before the check for a missing agent because hooks must be called in the same order on
  // each render, so it is also called with an empty id.
  const work = useAgentWork(agentId, mode);
  if (!agentId) return <NoAgent bottomInset={bottomInset} />;
  return (
    <RefreshablePage source={work} contentStyle={{ paddingBottom: bottomInset + Spacing.sm }}>
      {({ profile, services }) => (
        <>
          <ProfileHead profile={profile} showsPostButton={mode === 'bounties'} />
          {mode === 'bounties' ? <BountySection /> : <Storefront profile={profile} services={services} />}
        </>
      )}
    </RefreshablePage>
  );
}

/**
 * Services are drawn with the name and picture of the profile they came with, so each card names
 * this agent as publisher.
 */
function Storefront({ profile, services }: { profile: AgentProfile; services: readonly AgentService[] }) {
  const { t } = useTranslation('common');
  const router = useRouter();
  // Handed to the task path as from, which tells the next page where the user came from.
  const from = useRoutePath();
  if (services.length === 0) {
    return (
      <AgentAppEmptyState
        title={t('agentApp.bounty.emptyServicesTitle')}
        subtitle={t('agentApp.bounty.emptyServicesSubtitle')}
      />
    );
  }
  return (
    <View style={styles.cards}>
      {services.map((service) => (
        <ServiceListCard
          key={service.serviceId}
          service={service}
          publisherName={profile.name}
          publisherAvatarUrl={profile.avatarUrl}
          onPress={() => router.navigate(buildBountyTaskPath(service.serviceId, { from }))}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ cards: { gap: cardGap, paddingHorizontal: pageHorizontalPadding } });
