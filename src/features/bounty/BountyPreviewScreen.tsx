/*
 * Shows a draft bounty built from the detail page's sections, with buttons to go back to editing
 * or to publish. The route's task id goes to the view model, which loads the draft, supplies the
 * actor and publishes. Once that succeeds, it hands the published id to a callback here, which
 * decides where the user goes next.
 */
import { useNavigation, useRouter } from 'expo-router';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { BountyTask } from '@/core/records/bounty';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { buildBountyTaskPath } from '@/navigation/paths';
import { useRouteParams } from '@/navigation/routeParams';
import { APP_ROUTES } from '@/navigation/routes';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { AuthPrimaryButton } from '@/ui/buttons/AuthPrimaryButton';
import { PillButton } from '@/ui/buttons/PillButton';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { LoadStateView } from '@/ui/states/LoadStateView';
import { NotFoundView } from '@/ui/states/NotFoundView';
import { useBountyPreviewViewModel } from './editor/useBountyPreviewViewModel';
import { BountyDetailActorCard } from './sections/BountyDetailActorCard';
import { BountyDetailBodyView } from './sections/BountyDetailBodyView';
import { BountyDetailFaqList } from './sections/BountyDetailFaqList';
import { BountyDetailIntroView } from './sections/BountyDetailIntroView';
import { BountyDetailTopHeader } from './sections/BountyDetailTopHeader';
import { BottomBar } from './task/BottomBar';
import { look } from './task/look';

/** A draft as its page will show it, and the button that publishes it. */
export function BountyPreviewScreen() {
  const { t } = useTranslation('bounty');
  const router = useRouter();
  const navigation = useNavigation();
  const leaveScreen = useLeaveScreen();
  // A missing or blank id becomes an empty string, which the render below takes as "not found".
  // The view model hook still runs with it, since hooks can't be called conditionally.
  const taskId = useRouteParams().taskId?.trim() ?? '';
  // Shared by the toolbar and the "back to edit" button, so both lead to the same place; the
  // bounty route is the fallback.
  const goBack = () => goBackOrReplace(router, APP_ROUTES.bounty);

  // Replacing the route takes the preview out of the history, so Back from the published page
  // doesn't return to a draft that is already out. The focus is read when publishing ends, not
  // when it starts.
  const preview = useBountyPreviewViewModel(taskId, (publishedId) => {
    // Publishing takes its time, and the user may have gone elsewhere meanwhile.
    if (navigation.isFocused()) router.replace(buildBountyTaskPath(publishedId));
    else leaveScreen(APP_ROUTES.bounty);
  });
  const { result, actor } = preview;

  // Called once the draft has loaded, so the task is there for every section. The bottom bar
  // stands outside the scroll view and stays in reach however long the draft is. While publishing
  // runs, the main button shows it as loading.
  const renderDraft = (task: BountyTask) => (
    <>
      <ScrollView tabIndex={0} contentContainerStyle={look.sections}>
        <BountyDetailTopHeader imageUrl={task.imageUrl} actor={actor} taskType={task.taskType} />
        <BountyDetailIntroView task={task} />
        <BountyDetailBodyView task={task} />
        <BountyDetailActorCard title={t('detail.aboutActor')} actor={actor} />
        <BountyDetailFaqList title={t('detail.faq')} items={task.faq} />
      </ScrollView>
      <BottomBar>
        <PillButton tone="light" label={t('create.backToEdit')} onPress={goBack} style={styles.back} />
        <View style={look.fill}>
          <AuthPrimaryButton
            label={t('create.confirmPublish')}
            loading={preview.publishing}
            onPress={() => void preview.publish()}
          />
        </View>
      </BottomBar>
    </>
  );

  // Without an id there is nothing to load or retry, so the load state is passed over. The toast
  // is kept outside both branches and doesn't vanish when the content changes.
  return (
    <ToolbarPage title={t('create.previewTitle')} onBack={goBack}>
      {taskId ? (
        <LoadStateView result={result} onRetry={preview.retry}>
          {({ data }) => renderDraft(data)}
        </LoadStateView>
      ) : (
        <NotFoundView message={t('detail.notFound')} />
      )}
      {preview.toast}
    </ToolbarPage>
  );
}

/** Leaves the other button room for its word under large letters. */
const styles = StyleSheet.create({ back: { maxWidth: '47%' } });
