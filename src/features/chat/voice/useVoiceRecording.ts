import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { useStore } from 'zustand';
import { useMediaPlaybackLifecycle } from '@/core/media/playback';
import type { Id } from '@/core/records/shared';
import type { VoiceDraft } from '../shared/chatTimelineViewModel';
import { silenceVoiceMessages } from './useVoicePlayback';
import { VoiceRecorder } from './VoiceRecorder';
import { MAX_RECORDING_SECONDS } from './VoiceUpload';

interface VoiceRecordingOptions {
  agentId: Id | null;
  onSendVoiceDraft: (draft: VoiceDraft) => void;
}

/** A recording is sent on a press or at its limit, and given up when the app or the composer is out of sight. */
export function useVoiceRecording({ agentId, onSendVoiceDraft }: VoiceRecordingOptions) {
  const [recorder] = useState(() => new VoiceRecorder());
  const state = useStore(recorder.store);
  const isRecording = state.mode !== 'idle';
  const abort = () => recorder.abort();

  useMediaPlaybackLifecycle({ kind: 'voice-recording', active: isRecording, onInactive: () => void abort() });
  // Under another page it would go on unseen, and be sent at its limit.
  const isShown = useIsFocused();
  useEffect(() => (isShown ? () => recorder.leave() : undefined), [recorder, isShown]);

  const stopAndSend = async () => {
    const draft = await recorder.stopForSend();
    if (draft) onSendVoiceDraft(draft);
  };

  const isAtLimit = state.durationMs >= MAX_RECORDING_SECONDS * 1000;
  const sendAtLimit = useEffectEvent(() => void stopAndSend());
  useEffect(() => {
    if (isAtLimit) sendAtLimit();
  }, [isAtLimit]);

  return {
    state,
    isRecording,
    /** From then on until its message is on its way. */
    isAtLimit,
    start: () => {
      // It would be recorded along.
      silenceVoiceMessages();
      return recorder.start(agentId);
    },
    stopAndSend,
    /** Also takes the error and the permission dialog away. */
    abort,
    hidePermissionDialog: () => recorder.store.setState({ permissionDialogVisible: false }),
    clearError: () => recorder.store.setState({ error: null }),
  };
}
