import { ensurePlaybackAudioMode } from '@/core/media/playback';

/** Comes before everything audible. A phone that refuses the mode still plays. */
export const prepareSound = (): Promise<void> => ensurePlaybackAudioMode().catch(() => undefined);
