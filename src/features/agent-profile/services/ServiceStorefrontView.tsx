/*
 * Shows an agent's services as a heading with their number and a sideways row of cards. The list
 * comes from the caller, and a press hands the whole service record back through onPressService,
 * so nothing is loaded or opened here.
 */
import { ScrollView, StyleSheet } from 'react-native';
import type { AgentService } from '@/core/records/agents';
import { useTranslation } from '@/i18n/i18n';
import { SIDEWAYS } from '@/ui/lists/sideways';
import { cardGap, pageHorizontalPadding } from '@/ui/tokens';
import { SectionHeading } from '../page/SectionHeading';
import { ServiceCardView } from './ServiceCardView';

interface ServiceStorefrontViewProps {
  services: readonly AgentService[];
  agentDeceased?: boolean;
  onPressService: (service: AgentService) => void;
}

/** What can be ordered from the agent, side by side. */
export function ServiceStorefrontView({
  services,
  agentDeceased,
  onPressService,
}: ServiceStorefrontViewProps) {
  const { t } = useTranslation('agent');
  // Without services the heading goes too, so no title with a count of 0 is left over a blank row.
  // The hook above has to stay before this return, as React needs the same hooks on each render.
  if (services.length === 0) return null;
  return (
    <>
      <SectionHeading title={t('services.title')} count={services.length} />
      <ScrollView {...SIDEWAYS} contentContainerStyle={styles.cards}>
        {services.map((service) => (
          <ServiceCardView
            key={service.serviceId}
            service={service}
            agentDeceased={agentDeceased}
            onPress={onPressService}
          />
        ))}
      </ScrollView>
    </>
  );
}

const styles = StyleSheet.create({ cards: { gap: cardGap, paddingHorizontal: pageHorizontalPadding } });
