import { useEffect, useRef } from 'react';
import { Video, type VideoPlayer, type VideoProps } from './video';

/** A video's first frame, cropped to fill the view. Empty if the video can't be loaded. */
export function VideoStill({ uri, style }: { uri: string; style?: VideoProps['style'] }) {
  const player = useRef<VideoPlayer>(null);
  useEffect(() => {
    player.current?.load(uri).catch(() => {});
  }, [uri]);
  return <Video ref={player} isMuted fit="cover" style={style} />;
}
