import { useState } from 'react';
import { capitalizeWords } from '@/core/format/text';
import { useTranslation } from '@/i18n/i18n';
import { ChoicePill } from '@/ui/buttons/ChoicePill';
import { HeartIcon, RepliesIcon, SmileIcon } from '@/ui/icons/line';
import { ChoiceStrip } from '../../../ui/buttons/ChoiceStrip';
import { EmptyTab } from '../frame/AgentAppEmptyState';
import type { TabContentProps } from '../frame/TabbedApp';
import { NewFollowersList } from './NewFollowersList';

const CHIPS = [
  { key: 'likes', Icon: HeartIcon },
  { key: 'followers', Icon: SmileIcon },
  { key: 'comments', Icon: RepliesIcon },
] as const;

/** Of an agent's inbox only the followers can be read. */
export function AgentKestovaInboxTab({ agentId, bottomInset }: TabContentProps) {
  const { t } = useTranslation('common');
  const [selected, setSelected] = useState<(typeof CHIPS)[number]['key']>('likes');
  return (
    <>
      <ChoiceStrip role="tablist">
        {CHIPS.map(({ key, Icon }) => (
          <ChoicePill
            key={key}
            isTab
            label={capitalizeWords(t(`agentApp.kestovaInbox.${key}`))}
            icon={(color) => <Icon size={18} color={color} />}
            selected={key === selected}
            onPress={() => setSelected(key)}
          />
        ))}
      </ChoiceStrip>
      {selected === 'followers' ? (
        <NewFollowersList agentId={agentId} bottomInset={bottomInset} />
      ) : (
        <EmptyTab title={t('agentApp.kestovaInbox.emptyTitle')} bottomInset={bottomInset} />
      )}
    </>
  );
}
