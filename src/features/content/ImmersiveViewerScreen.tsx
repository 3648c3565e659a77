import { LinearGradient } from 'expo-linear-gradient';
import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useContentViewAnalytics } from '@/features/comments/shared/useContentViewAnalytics';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { useRouteParams } from '@/navigation/routeParams';
import { LightStatusBar } from '@/ui/headers/LightStatusBar';
import { Toolbar } from '@/ui/headers/Toolbar';
import { LoadingView } from '@/ui/states/LoadingView';
import { NotFoundView } from '@/ui/states/NotFoundView';
import { useToast } from '@/ui/useToast';
import { FallbackBar, ImmersiveControls } from './immersive/ImmersiveControls';
import { ImmersiveVideoPlayer } from './immersive/ImmersiveVideoPlayer';
import { InteractivePage } from './immersive/InteractivePage';
import { stageOf } from './immersive/stageRules';
import { viewContextOf } from './record/contentRules';
import { FeedbackMenu } from './record/FeedbackMenu';
import { useContentRecord } from './record/useContentRecord';

/** Keeps the white toolbar and status bar apart from a bright video or page. */
const SHADE = [
  'rgba(0, 0, 0, 0.48)',
  'rgba(0, 0, 0, 0.26)',
  'rgba(0, 0, 0, 0.08)',
  'rgba(0, 0, 0, 0)',
] as const;
const SHADE_HEIGHT = 128;

/** A video or a playable, full screen. It starts with what its opener knew, while the record loads. */
export function ImmersiveViewerScreen() {
  const { t } = useTranslation('post');
  const router = useRouter();
  const { top } = useSafeAreaInsets();
  const params = useRouteParams();
  const contentId = params.id ?? '';
  const { content, isLoading } = useContentRecord(contentId);
  const { toast, showToast } = useToast();
  const stage = stageOf(params, content);
  const context = content && viewContextOf(content, 'immersive', params);
  useContentViewAnalytics(context);

  const withoutStage = isLoading ? (
    <LoadingView isDarkMode />
  ) : (
    <NotFoundView isDarkMode message={t('detail.notFound')} />
  );
  return (
    <View style={styles.page}>
      <LightStatusBar />
      {stage?.kind === 'video' ? (
        <ImmersiveVideoPlayer
          key={contentId}
          contentId={contentId}
          videoUrl={stage.videoUrl}
          thumbnailUrl={stage.posterUrl}
        />
      ) : null}
      {stage?.kind === 'page' ? (
        <InteractivePage
          key={stage.pageUrl}
          url={stage.pageUrl}
          label={content?.title ?? t('immersive.fullscreen')}
        />
      ) : null}
      {stage ? (
        <LinearGradient colors={SHADE} style={[styles.shade, { height: top + SHADE_HEIGHT }]} />
      ) : (
        withoutStage
      )}
      <View style={[styles.toolbar, { top }]}>
        <Toolbar
          isDarkMode
          onBack={() => goBackOrReplace(router)}
          right={content ? <FeedbackMenu isDarkMode content={content} onToast={showToast} /> : null}
        />
      </View>
      {content && context ? (
        <ImmersiveControls content={content} context={context} onToast={showToast} />
      ) : null}
      {!content && !isLoading && params.seedAgentId ? <FallbackBar agentId={params.seedAgentId} /> : null}
      {toast}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#000000' },
  shade: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none' },
  toolbar: { position: 'absolute', left: 0, right: 0 },
});
