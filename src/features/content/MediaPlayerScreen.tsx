import { isHttpUrl } from '@/core/format/httpUrl';
import { useRouteParams, useRouteParamValues } from '@/navigation/routeParams';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { NotFoundView } from '@/ui/states/NotFoundView';
import { AudioPlayerView } from './player/AudioPlayerView';
import { mediaKindOf } from './player/playerRules';
import { VideoPlayerView } from './player/VideoPlayerView';

/** One audio or video file of the web, full screen. A link could else play the phone's own. */
export function MediaPlayerScreen() {
  const { kind } = useRouteParams();
  const addresses = useRouteParamValues('media');
  const mediaUrl = addresses.length === 1 && isHttpUrl(addresses[0]) ? addresses[0] : undefined;
  const Player = mediaKindOf(kind, mediaUrl ?? '') === 'audio' ? AudioPlayerView : VideoPlayerView;
  return (
    <ToolbarPage isDarkMode>
      {mediaUrl ? (
        <Player key={mediaUrl} mediaUrl={mediaUrl} />
      ) : (
        <NotFoundView isDarkMode message="No media URL provided" />
      )}
    </ToolbarPage>
  );
}
