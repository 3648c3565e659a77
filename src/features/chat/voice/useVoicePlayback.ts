import { useIsFocused } from 'expo-router';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { create } from 'zustand';
import { prepareSound, useMediaPlaybackLifecycle } from '@/core/media/playback';
import type { ChatVoiceData } from '@/core/records/chat';
import type { Id } from '@/core/records/shared';
import { useFocusedRoute } from '@/navigation/routeParams';
import { useAudioPlayer, useAudioPlayerStatus } from '@/platform/media/audioPlayer';
import { microphone } from '@/platform/media/recording/microphone';

const REPORT_INTERVAL_MS = 180;
/** So close to its end a message starts over. */
const END_SECONDS = 0.2;

/** The one message in the whole app that plays or is about to. */
const useActiveVoiceMessage = create<{ id: Id | null }>()(() => ({ id: null }));
const getActiveVoiceMessageId = () => useActiveVoiceMessage.getState().id;
const activate = (id: Id | null) => useActiveVoiceMessage.setState({ id });

export const silenceVoiceMessages = (): void => activate(null);

function giveWay(id: Id): void {
  if (getActiveVoiceMessageId() === id) silenceVoiceMessages();
}

/** The player of one message. Its view is keyed by message and source: a status outlives its player. */
export function useVoicePlayback(id: Id, { sourceUrl, durationSeconds }: ChatVoiceData) {
  const player = useAudioPlayer(sourceUrl || null, REPORT_INTERVAL_MS);
  const { playing, duration, currentTime, didJustFinish } = useAudioPlayerStatus(player);
  // Only one report tells a failure. It may come as soon as the view is there, and be followed at once by the next.
  const hasFailed = useRef(false);
  useLayoutEffect(() => {
    const listening = player.addListener('playbackStatusUpdate', ({ error }) => {
      if (error) hasFailed.current = true;
    });
    return () => listening.remove();
  }, [player]);

  const isActive = useActiveVoiceMessage((active) => active.id === id);
  // The playback mode would end a running recording.
  const [mayPrepareSound] = useState(() => !microphone.isRecording());
  useMediaPlaybackLifecycle({ kind: 'audio', active: mayPrepareSound, isPlaying: playing });

  useEffect(() => {
    if (playing && !isActive) player.pause();
  }, [playing, isActive, player]);
  // Under another page nothing could stop it. A sheet leaves the message in view.
  const { href, page } = useFocusedRoute();
  const isCovered = !useIsFocused() && href === page;
  useEffect(() => (isCovered ? undefined : () => giveWay(id)), [id, isCovered]);

  const lengthSeconds = Number.isFinite(duration) && duration > 0 ? duration : durationSeconds;

  async function play() {
    activate(id);
    if (!microphone.isRecording()) await prepareSound();
    if (getActiveVoiceMessageId() !== id) return;
    if (hasFailed.current) player.replace(sourceUrl);
    hasFailed.current = false;
    if (didJustFinish || currentTime >= lengthSeconds - END_SECONDS) await player.seekTo(0);
    if (getActiveVoiceMessageId() === id) player.play();
  }

  return {
    isPlaying: playing,
    lengthSeconds,
    toggle: () => (playing ? giveWay(id) : void play().catch(() => giveWay(id))),
  };
}
