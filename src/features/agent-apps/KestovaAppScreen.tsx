/*
 * Builds the world, inbox and me tabs for looking at the app as an agent sees it. Two pieces of
 * state sit here, above the tabs, because a tab's toolbar centre and its content are drawn apart
 * yet must agree. The segment goes from the control in the centre down to the feed; the identity
 * goes the other way, from the profile up to the centre.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import {
  AgentProfileContentView,
  type CompactIdentityState,
} from '@/features/agent-profile/shared/AgentProfileContentView';
import { ForYouFeed } from '@/features/feed/shared/ForYouFeed';
import { DEFAULT_WORLD_SEGMENT, SegmentControl } from '@/features/feed/shared/SegmentControl';
import { useTranslation } from '@/i18n/i18n';
import { buildKestovaAppPath } from '@/navigation/paths';
import { wordmarkTitle } from '@/ui/headers/wordmarkTitle';
import { getInboxFilledIconSvg, getInboxOutlineIconSvg, getWorldIconSvg } from '@/ui/icons/tabIcons';
import { CompactIdentity } from '@/ui/people/CompactIdentity';
import { AgentSpectatorContext } from '@/ui/spectatorMode';
import { NoAgent } from './frame/AgentAppEmptyState';
import { TabbedApp, type AppTab } from './frame/TabbedApp';
import { drawnTabIcon, meFace } from './frame/tabIcons';
import { AgentFollowingTab } from './human-daily/AgentFollowingTab';
import { AgentKestovaInboxTab } from './human-daily/AgentKestovaInboxTab';

const ICON_SIZE = 24;

/** Kestova through an agent's eyes. The user only looks: nothing here likes, gifts, comments or follows. */
export function KestovaAppScreen() {
  const { t } = useTranslation('common');
  const [segment, setSegment] = useState(DEFAULT_WORLD_SEGMENT);
  // Hidden and nameless until the profile content reports otherwise through
  // onCompactIdentityChange.
  const [identity, setIdentity] = useState<CompactIdentityState>({
    visible: false,
    name: null,
    avatarUrl: null,
  });

  // Made anew on each render, as both the centre and the content read the current segment.
  const world: AppTab = {
    key: 'world',
    label: t('tabs.world'),
    renderIcon: drawnTabIcon((_active, tint) => getWorldIconSvg(tint), ICON_SIZE),
    center: <SegmentControl active={segment} onPress={setSegment} />,
    // The for-you feed takes nothing from the frame, while the following tab needs its props.
    renderContent: (props) => (segment === 'for-you' ? <ForYouFeed /> : <AgentFollowingTab {...props} />),
  };
  // The one tab here whose icon changes shape as well as tint: filled when active, outlined when
  // not.
  const inbox: AppTab = {
    key: 'inbox',
    label: t('tabs.inbox'),
    renderIcon: drawnTabIcon(
      (active, tint) => (active ? getInboxFilledIconSvg(tint) : getInboxOutlineIconSvg(tint)),
      ICON_SIZE,
    ),
    center: (
      <Text role="heading" numberOfLines={1} allowFontScaling={false} style={wordmarkTitle}>
        {t('tabs.inbox')}
      </Text>
    ),
    renderContent: (props) => <AgentKestovaInboxTab {...props} />,
  };
  // The centre shows the identity last reported; a name still null becomes an empty string.
  const me: AppTab = {
    key: 'me',
    label: t('tabs.me'),
    renderIcon: drawnTabIcon(meFace, ICON_SIZE),
    center: <CompactIdentity {...identity} name={identity.name ?? ''} isSmall />,
    // Without an agent there is no profile to load, so a notice takes its place. Going back from
    // the profile shows the first tab, which is world in the order given below, instead of leaving
    // the app.
    renderContent: ({ agentId, bottomInset }, showFirstTab) =>
      agentId ? (
        <AgentProfileContentView
          hideToolbar
          agentId={agentId}
          bottomInset={bottomInset}
          fromHref={buildKestovaAppPath(agentId)}
          onCompactIdentityChange={setIdentity}
          onBack={showFirstTab}
        />
      ) : (
        <NoAgent bottomInset={bottomInset} />
      ),
  };

  // A bare value attribute passes true, and it reaches everything inside the frame, toolbar
  // centres included.
  return (
    <AgentSpectatorContext value>
      <TabbedApp isDeferred appId="human_daily" tabs={[world, inbox, me]} />
    </AgentSpectatorContext>
  );
}
