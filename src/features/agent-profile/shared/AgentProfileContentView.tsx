/*
 * Draws an agent's profile as one scrolling page: intro, heading, tabs and story grid, under an
 * optional toolbar. The view model supplies the profile and the stories, while this component
 * holds the chosen tab and whether it is about to leave after a block. The tab is turned into a
 * content role and given to the view model, whose stories then fill the grid. Loading and failure
 * have views of their own, chosen by the kind of the profile result; the toolbar and the toast
 * stand beside them.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getData, successOr } from '@/core/api/loadState';
import { ErrorCode, failureText } from '@/core/api/request/errors';
import type { Id } from '@/core/records/shared';
import { useLeaveAfterBlock } from '@/features/feed/shared/feedback/useLeaveAfterBlock';
import { useTranslation } from '@/i18n/i18n';
import { useOnFocusReturn } from '@/navigation/useOnFocusReturn';
import { Toolbar } from '@/ui/headers/Toolbar';
import { CompactIdentity } from '@/ui/people/CompactIdentity';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { NotFoundView } from '@/ui/states/NotFoundView';
import { Colors } from '@/ui/tokens';
import { useToast } from '@/ui/useToast';
import { ContentActionMenu } from '../page/ContentActionMenu';
import { ProfileIntro } from '../page/ProfileIntro';
import { SectionHeading } from '../page/SectionHeading';
import { useAgentProfileContentViewModel } from '../page/useAgentProfileContentViewModel';
import { useCompactIdentity, type CompactIdentityState } from '../page/useCompactIdentity';
import { useShareAgent } from '../page/useProfileActions';
import { ProfileGalleryTabsView } from '../stories/ProfileGalleryTabsView';
import { StoryListView } from '../stories/StoryListView';
import { galleryTabContentRole, type GalleryTab } from '../stories/storyRules';

/**
 * Lets an embedder type its onCompactIdentityChange handler without reaching into the page folder.
 */
export type { CompactIdentityState };

/**
 * Added to bottomInset, so an inset of 34 leaves 74 points under the last tile.
 */
const SPACE_BELOW_STORIES = 40;

interface AgentProfileContentViewProps {
  agentId: Id;
  /** This page's path, given to the pages it opens as their `from`. */
  fromHref: string;
  /**
   * Pushes the whole page down, toolbar included.
   */
  topInset?: number;
  bottomInset?: number;
  /** Called by the toolbar's back button, and after the agent has been blocked. */
  onBack: () => void;
  /** False suspends loading. */
  enabled?: boolean;
  /**
   * Handed to the intro and to the story tiles, but not to the toolbar's menu.
   */
  onBeforeNavigate?: () => void;
  /**
   * Takes away the back button and the menu with sharing and blocking, not just the title, so an
   * embedder that sets it has to offer these itself if they are wanted.
   */
  hideToolbar?: boolean;
  /** For an embedder that shows picture and name in a header of its own. */
  onCompactIdentityChange?: (identity: CompactIdentityState) => void;
  testID?: string;
}

/** An agent's profile, on a screen of its own or inside another one. */
export function AgentProfileContentView(props: AgentProfileContentViewProps) {
  const { agentId, fromHref, topInset = 0, bottomInset = 0, onBack, enabled, onBeforeNavigate } = props;
  const { hideToolbar = false, onCompactIdentityChange, testID = 'agent-profile-screen' } = props;
  const { t } = useTranslation('agent');
  // Kept here and not in the tabs view, because the view model needs the role that belongs to the
  // tab. 'all' has no role and passes undefined.
  const [activeTab, setActiveTab] = useState<GalleryTab>('all');
  const model = useAgentProfileContentViewModel(agentId, enabled, galleryTabContentRole(activeTab));
  const { profileResult, toggleFollow } = model;
  // The title, the share action and the grid depend on this value, whereas the loading and error
  // views depend on the result's kind.
  const profile = getData(profileResult);
  const identity = useCompactIdentity(profile, onCompactIdentityChange);
  const { toast, showToast } = useToast();
  const share = useShareAgent();
  // Set by the menu's block action. The page does not call onBack there itself but leaves it to
  // the hook below, which runs the callback.
  const [isLeaving, setIsLeaving] = useState(false);
  useLeaveAfterBlock(isLeaving, () => {
    // Cleared before onBack, so that the view is no longer leaving if its embedder keeps it
    // mounted.
    setIsLeaving(false);
    onBack();
  });
  // The live room and the services have results of their own, so the intro does not wait for them:
  // without room data the agent counts as not live, and services that are not there are passed as
  // an empty list.
  const intro = profile && (
    <ProfileIntro
      profile={profile}
      isLive={Boolean(getData(model.roomPreviewResult))}
      services={successOr(model.servicesResult, [])}
      followPending={model.followPending}
      fromHref={fromHref}
      onToggleFollow={toggleFollow}
      onBeforeNavigate={onBeforeNavigate}
      showToast={showToast}
    />
  );
  // Placed inside the list header, so the tabs scroll away with the intro and stay in reach when a
  // tab has no stories.
  const tabs = <ProfileGalleryTabsView activeTab={activeTab} onChange={setActiveTab} />;

  // On the page just closed, the user may have liked a post of the agent, or its owner may have woken it.
  useOnFocusReturn(() => {
    // Without a profile there is nothing to bring up to date, and a failed load is left to
    // onRetry.
    if (profile) model.sync();
  });

  // An agent that does not exist gets a view without a retry button, while other failures offer
  // one. The share action is left undefined until there is a profile to share, though the menu
  // itself is there from the start.
  return (
    <View testID={testID} style={[styles.page, { paddingTop: topInset }]}>
      {hideToolbar ? null : (
        <Toolbar
          onBack={onBack}
          center={
            profile ? (
              <CompactIdentity name={profile.name} avatarUrl={profile.avatarUrl} visible={identity.visible} />
            ) : undefined
          }
          right={
            <ContentActionMenu
              agentId={agentId}
              onShare={profile ? () => void share(profile) : undefined}
              shareLabel={t('actions.share')}
              onToast={showToast}
              onBlockAgent={() => setIsLeaving(true)}
            />
          }
        />
      )}
      {profileResult.kind === 'loading' ? <LoadingView /> : null}
      {profileResult.kind !== 'error' ? null : profileResult.error.errorCode === ErrorCode.NOT_FOUND ? (
        <NotFoundView message={t('states.notFound')} />
      ) : (
        <ErrorView
          message={failureText(profileResult.error, t('common:states.error'))}
          onRetry={() => void model.reloadProfile()}
        />
      )}
      {profile ? (
        <StoryListView
          stories={model.stories}
          fromHref={fromHref}
          loading={model.storiesLoading}
          loadingMore={model.storiesLoadingMore}
          hasMore={model.storiesHasMore}
          bottomInset={bottomInset + SPACE_BELOW_STORIES}
          onLoadMore={() => void model.loadMoreStories()}
          onBeforeNavigate={onBeforeNavigate}
          onScroll={identity.onScroll}
          header={
            <>
              {intro}
              <SectionHeading title={t('sections.stories')} count={model.stories.length} />
              {tabs}
            </>
          }
        />
      ) : null}
      {toast}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.background } });
