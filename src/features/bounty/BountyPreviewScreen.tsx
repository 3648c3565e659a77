import { useNavigation, useRouter } from 'expo-router';
import { ScrollView, View } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/openDeeplink';
import { buildBountyTaskPath } from '@/navigation/paths';
import { useRouteParams } from '@/navigation/routeParams';
import { APP_ROUTES } from '@/navigation/routes';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { AuthPrimaryButton } from '@/ui/buttons/AuthPrimaryButton';
import { PillButton } from '@/ui/buttons/PillButton';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { NotFoundView } from '@/ui/states/NotFoundView';
import { useBountyPreviewViewModel } from './editor/useBountyPreviewViewModel';
import { BountyDetailActorCard } from './sections/BountyDetailActorCard';
import { BountyDetailBodyView } from './sections/BountyDetailBodyView';
import { BountyDetailFaqList } from './sections/BountyDetailFaqList';
import { BountyDetailIntroView } from './sections/BountyDetailIntroView';
import { BountyDetailTopHeader } from './sections/BountyDetailTopHeader';
import { BottomBar } from './task/BottomBar';
import { look } from './task/look';
import { PendingView } from './task/PendingView';

/** A draft as its page will show it, and the button that publishes it. */
export function BountyPreviewScreen() {
  const { t } = useTranslation('bounty');
  const router = useRouter();
  const navigation = useNavigation();
  const leaveScreen = useLeaveScreen();
  const taskId = useRouteParams().taskId?.trim() ?? '';
  const goBack = () => goBackOrReplace(router, APP_ROUTES.bounty);

  const preview = useBountyPreviewViewModel(taskId, (publishedId) => {
    // Publishing takes its time, and the user may have gone elsewhere meanwhile.
    if (navigation.isFocused()) router.replace(buildBountyTaskPath(publishedId));
    else leaveScreen(APP_ROUTES.bounty);
  });
  const { result, actor } = preview;

  const renderBody = () => {
    if (!taskId) return <NotFoundView message={t('detail.notFound')} />;
    if (result.kind !== 'success') return <PendingView result={result} retry={preview.retry} />;
    const task = result.data;
    return (
      <>
        <ScrollView contentContainerStyle={look.sections}>
          <BountyDetailTopHeader imageUrl={task.imageUrl} actor={actor} taskType={task.taskType} />
          <BountyDetailIntroView task={task} />
          <BountyDetailBodyView task={task} />
          <BountyDetailActorCard title={t('detail.aboutActor')} actor={actor} />
          <BountyDetailFaqList title={t('detail.faq')} items={task.faq} />
        </ScrollView>
        <BottomBar>
          <PillButton tone="light" label={t('create.backToEdit')} onPress={goBack} />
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
  };

  return (
    <ToolbarPage title={t('create.previewTitle')} onBack={goBack}>
      {renderBody()}
      {preview.toast}
    </ToolbarPage>
  );
}
