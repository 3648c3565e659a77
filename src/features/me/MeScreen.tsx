/*
 * Shows the signed-in user's page once the session is known. `MeScreen` decides between a loading
 * view, nothing and `OwnPage`; `OwnPage` takes its data and actions from `useMeViewModel` and
 * passes them to the cards and sections. Opening the profile editor is the one action it steers
 * itself, through refs to the scroll view and the profile card, whether a task or the route asks
 * for it.
 */
import { useRouter } from 'expo-router';
import { useRef, useState, type ComponentRef } from 'react';
import { StyleSheet, View, type ScrollView } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { getData } from '@/core/api/loadState';
import { failureText } from '@/core/api/request/errors';
import type { UserTask } from '@/core/records/account';
import { useAuthIdentity } from '@/core/session/identity';
import { MeAgentModelSection } from '@/features/chat/shared/MeAgentModelSection';
import { useTranslation } from '@/i18n/i18n';
import { APP_ROUTES } from '@/navigation/routes';
import { FormScrollView } from '@/ui/forms/FormScrollView';
import { PullToRefresh } from '@/ui/lists/PullToRefresh';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { DottedPageBackground } from '@/ui/surfaces/DottedPageBackground';
import { cardGap, Colors, pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { MePostsSection } from './profile/MePostsSection';
import { UserProfileInfoView, type UserProfileInfoHandle } from './profile/UserProfileInfoView';
import { MeDailyTaskCard } from './tab/MeDailyTaskCard';
import { MeHeader } from './tab/MeHeader';
import { MeWalletCard } from './tab/MeWalletCard';
import { useEditProfileParam } from './tab/useEditProfileParam';
import { useMeViewModel } from './tab/useMeViewModel';
import { getTodoTaskRoute, isProfileTask } from './tasks/taskRules';

/**
 * Compared with a strict "greater than": at an offset of 120 the header is still full, at 121 it
 * is compact.
 */
const COMPACT_BEYOND_OFFSET = 120;

/** The user's own profile, wallet, tasks, models and posts. */
export function MeScreen() {
  // Until `initialized` is true, nobody knows whether there is a user, so the loading view shows.
  // Afterwards a signed-out user gets an empty page.
  const { initialized, isAuthenticated, sessionEpoch } = useAuthIdentity();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[styles.page, { paddingTop: top }]} testID="me-screen">
      {initialized ? null : <LoadingView testID="me-auth-loading" />}
      {/* The tab outlives a sign-out; a draft or a toast of the former user must not. */}
      {isAuthenticated ? <OwnPage key={sessionEpoch} /> : null}
    </View>
  );
}

/**
 * Mounted anew for each session epoch, so all state and refs in here belong to one session.
 */
function OwnPage() {
  const { t } = useTranslation('me');
  const router = useRouter();
  const { bottom } = useSafeAreaInsets();
  // `isRefreshing` goes to the pull indicator and, as `isPulled`, to the models and posts, so
  // those sections learn of a pull on the page.
  const { result, tasks, isRefreshing, refresh, retry, reloadTasksAfterSave, openWallet, showToast, toast } =
    useMeViewModel();
  // Null both while loading and after a failure without data; `result.kind` tells the two apart
  // further down. As long as there is a profile, it is shown and the error view is not.
  const profile = getData(result);
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null);
  // Filled only while the profile card is drawn, that is, once there is a profile.
  const card = useRef<UserProfileInfoHandle>(null);
  const [isCompact, setIsCompact] = useState(false);

  // Scrolls to the top first, since the card being edited is the first thing in the content and
  // may be out of sight. The optional calls do nothing while a ref is still empty.
  const openEditor = () => {
    scroller.current?.scrollTo({ y: 0, animated: true });
    card.current?.openEditing();
  };
  // The first argument says whether the card exists; before that, `openEditor` would scroll but
  // open nothing.
  useEditProfileParam(profile !== null, openEditor);
  // A profile task is done on this very page, so it opens the editor; other tasks lead to a route
  // of their own.
  const goToTask = (task: UserTask) =>
    isProfileTask(task) ? openEditor() : router.navigate(getTodoTaskRoute(task));

  return (
    <>
      <DottedPageBackground />
      <MeHeader profile={profile} isCompact={isCompact} />
      <FormScrollView
        ref={scroller}
        testID="me-content"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={({ nativeEvent }) => setIsCompact(nativeEvent.contentOffset.y > COMPACT_BEYOND_OFFSET)}
        contentContainerStyle={[styles.content, { paddingBottom: Math.max(bottom, Spacing.xl) + 140 }]}
        refreshControl={<PullToRefresh refreshing={isRefreshing} onRefresh={refresh} />}
      >
        {profile ? (
          <>
            <UserProfileInfoView
              ref={card}
              editable
              profile={profile}
              onProfileUpdate={reloadTasksAfterSave}
              onProfileError={showToast}
              style={styles.profile}
            />
            <View style={styles.cards}>
              <MeWalletCard balance={profile.balance} onOpenWallet={openWallet} style={styles.card} />
              <MeDailyTaskCard viewModel={tasks} onGoTask={goToTask} style={styles.card} />
            </View>
            <MeAgentModelSection
              managedAgents={profile.managedAgents}
              isPulled={isRefreshing}
              style={styles.models}
            />
            <MePostsSection
              userId="me"
              fromHref={APP_ROUTES.me}
              isPulled={isRefreshing}
              style={styles.posts}
            />
          </>
        ) : (
          <View style={styles.state}>
            {result.kind === 'error' ? (
              <ErrorView
                message={failureText(result.error, t('profile.loadFailed'))}
                retryLabel={t('tasks:tasks.states.retry')}
                testID="me-profile-error"
                onRetry={retry}
              />
            ) : (
              <LoadingView testID="me-loading" />
            )}
          </View>
        )}
      </FormScrollView>
      {toast}
      {/* Its time begins when it is drawn, so it waits its turn. */}
      {toast ? null : tasks.toast}
    </>
  );
}

/**
 * `content` and `state` both grow, so that the loading or error view fills the height left in the
 * scroll view; `minHeight` keeps room for it on a short screen. `card` has `flex: 1`, which gives
 * the wallet and the task card equal widths in their row, while `flex-start` lets each keep its
 * own height.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background },
  content: { flexGrow: 1, paddingHorizontal: pageHorizontalPadding },
  state: { flexGrow: 1, minHeight: 240 },
  profile: { marginTop: 52 },
  cards: { flexDirection: 'row', alignItems: 'flex-start', gap: cardGap, marginTop: 28 },
  card: { flex: 1 },
  models: { marginTop: Spacing.xl },
  posts: { marginTop: 28 },
});
