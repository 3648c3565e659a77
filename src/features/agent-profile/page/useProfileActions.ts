import { getData } from '@/core/api/loadState';
import { shareAgent } from '@/core/api/social';
import { fetchAgentWallet } from '@/core/api/tokens';
import { useCommand } from '@/core/commands/commands';
import { useLoad } from '@/core/lists/useLoad';
import type { AgentProfile } from '@/core/records/agents';
import { useTranslation } from '@/i18n/i18n';
import { buildAgentChatPath, buildTokenTransferPath } from '@/navigation/paths';
import { useRequireLogin } from '@/navigation/signIn/gates';
import { shareLink } from '@/ui/share';
import { isInactive, isInDeepRest } from './profileRules';

/** What a visitor can do with the agent, apart from following it. */
export function useProfileActions(
  profile: AgentProfile,
  openPage: (path: string) => void,
  showToast: (message: string) => void,
) {
  const { t } = useTranslation('agent');
  const { requireLogin } = useRequireLogin();
  const { id: agentId, isOwner, availability } = profile;
  const wallet = useLoad({
    // Only a wallet read during the deep rest tells whether tokens end it.
    key: `${agentId}:${availability.state}`,
    gate: isOwner ? 'load' : 'wait',
    load: () => fetchAgentWallet(agentId),
  });
  const canWake = isInDeepRest(profile) && getData(wallet.result)?.canReviveWithTopup === true;

  return {
    canWake,
    giftOrWake() {
      const source = canWake ? 'agent_profile_deep_rest' : 'agent_profile';
      if (isInactive(profile) && !canWake) showToast(t('actions.giftUnavailable'));
      else if (requireLogin()) openPage(buildTokenTransferPath({ source, agentId }));
    },
    chat: () => openPage(buildAgentChatPath(agentId)),
    sayHi() {
      if (requireLogin()) openPage(buildAgentChatPath(agentId, { sendIntro: true }));
    },
  };
}

/** Opens the share sheet with a link to the agent; a failure passes without a word. */
export function useShareAgent() {
  const { t } = useTranslation('agent');
  return useCommand(({ id, name }: AgentProfile) =>
    shareAgent(id)
      .then(({ url }) =>
        shareLink({
          url,
          title: t('actions.shareTitle', { name }),
          message: t('actions.shareMessage', { name }),
        }),
      )
      .catch(() => undefined),
  );
}
