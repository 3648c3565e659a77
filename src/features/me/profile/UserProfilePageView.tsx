/*
 * Loads a person through `useUserProfilePage` and puts their card and posts under a toolbar.
 * Toolbar and toast lie outside the changing body, so going back and showing messages work while
 * it loads, after a failure and when nobody was found. The hook also says whether there is a menu,
 * and its `closeAfterBlock` is what the menu calls after a block.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getData } from '@/core/api/loadState';
import { failureText } from '@/core/api/request/errors';
import type { UserId } from '@/core/records/shared';
import { useTranslation } from '@/i18n/i18n';
import { buildUserProfilePath } from '@/navigation/paths';
import { Toolbar } from '@/ui/headers/Toolbar';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { NotFoundView } from '@/ui/states/NotFoundView';
import { DottedPageBackground } from '@/ui/surfaces/DottedPageBackground';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { useToast } from '@/ui/useToast';
import { MePostsSection } from './MePostsSection';
import { UserActionMenu } from './UserActionMenu';
import { UserProfileInfoView } from './UserProfileInfoView';
import { useUserProfilePage } from './useUserProfilePage';

/** A person as everybody sees them. */
export function UserProfilePageView({ userId, onBack }: { userId: UserId; onBack: () => void }) {
  const { t } = useTranslation('me');
  const { top, bottom } = useSafeAreaInsets();
  const { showToast, toast } = useToast();
  const { result, isNotFound, hasMenu, retry, closeAfterBlock } = useUserProfilePage(userId, onBack);

  const renderBody = () => {
    // Comes before the result's kind, so a person who doesn't exist gets a view of their own, with
    // no retry, whatever `result` holds.
    if (isNotFound)
      return <NotFoundView message={t('profile.notFound')} testID="user-profile-page-not-found" />;
    if (result.kind === 'loading') return <LoadingView testID="user-profile-page-loading" />;
    if (result.kind === 'error') {
      const message = failureText(result.error, t('profile.loadFailed'));
      return <ErrorView message={message} testID="user-profile-page-error" onRetry={retry} />;
    }
    // Loading and error have returned above, so only a success with its data gets here.
    const profile = result.data;
    // The card is given no `editable` and therefore stays read-only, even for the signed-in user's
    // own id. The posts take the id of the loaded profile, so they are first asked for once the
    // profile has arrived.
    return (
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, { paddingBottom: Math.max(bottom, Spacing.xl) + 40 }]}
      >
        <UserProfileInfoView profile={profile} />
        <MePostsSection userId={profile.id} fromHref={buildUserProfilePath(profile.id)} />
      </ScrollView>
    );
  };

  // The title stays undefined until there is data, and a null name is turned into undefined as
  // well. The top inset is padding on the page, so the toolbar starts below the status bar.
  return (
    <View style={[styles.page, { paddingTop: top }]} testID="user-profile-page">
      <DottedPageBackground />
      <Toolbar
        title={getData(result)?.name ?? undefined}
        onBack={onBack}
        right={
          hasMenu ? (
            <UserActionMenu userId={userId} onBlockUser={closeAfterBlock} onToast={showToast} />
          ) : null
        }
      />
      {renderBody()}
      {toast}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { gap: 28, paddingTop: Spacing.md, paddingHorizontal: pageHorizontalPadding },
});
