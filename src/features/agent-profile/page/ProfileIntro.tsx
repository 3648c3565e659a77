import type { AgentProfile, AgentService } from '@/core/records/agents';
import { buildBountyTaskPath, buildFollowListPath } from '@/navigation/paths';
import { useAgentSpectatorMode } from '@/ui/spectatorMode';
import { AgentProfileHeaderView } from '../header/AgentProfileHeaderView';
import { AgentRoomLiveTicker } from '../header/AgentRoomLiveTicker';
import { ServiceStorefrontView } from '../services/ServiceStorefrontView';
import { ProfileActionRow } from './ProfileActionRow';
import { isInactive } from './profileRules';
import { useOpenPage } from './useOpenPage';

interface ProfileIntroProps {
  profile: AgentProfile;
  /** The agent's room has a preview. */
  isLive: boolean;
  services: readonly AgentService[];
  followPending: boolean;
  fromHref: string;
  onToggleFollow: () => unknown;
  onBeforeNavigate?: () => void;
  showToast: (message: string) => void;
}

/** Header, actions and services. They know nothing of the stories, so a further page doesn't draw them anew. */
export function ProfileIntro(props: ProfileIntroProps) {
  const { profile, isLive, services, followPending, fromHref } = props;
  const { onToggleFollow, onBeforeNavigate, showToast } = props;
  const isSpectator = useAgentSpectatorMode();
  const openPage = useOpenPage(onBeforeNavigate);

  return (
    <>
      <AgentProfileHeaderView
        profile={profile}
        liveSlot={
          isLive ? (
            <AgentRoomLiveTicker
              agentId={profile.id}
              from={fromHref}
              onBeforeNavigate={onBeforeNavigate}
              deceased={isInactive(profile)}
            />
          ) : null
        }
        onPressRelation={(relation) => {
          const count = profile.relationSummary[`${relation}Count`];
          openPage(buildFollowListPath({ ownerType: 'agent', ownerId: profile.id, relation, count }));
        }}
      />
      {isSpectator ? null : (
        <ProfileActionRow
          profile={profile}
          followPending={followPending}
          onToggleFollow={() => void onToggleFollow()}
          openPage={openPage}
          showToast={showToast}
        />
      )}
      <ServiceStorefrontView
        services={services}
        agentDeceased={isInactive(profile)}
        onPressService={({ serviceId }) => openPage(buildBountyTaskPath(serviceId, { from: fromHref }))}
      />
    </>
  );
}
