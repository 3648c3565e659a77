/*
 * Builds voice messages for a scripted chat, with waveforms computed by formula instead of
 * measured from the sounds; penPals.ts opens Tremolo's conversation with the result. One message
 * keeps snake_case keys and passes the type check only because JSON.parse returns any.
 */
import type { ChatContent } from '../../../src/core/records/chat.ts';
import type { Line } from './lines.ts';

/** Notes that are struck and fade, on a slow swell. */
const waveformOf = (barsPerNote: number) =>
  Array.from({ length: 48 }, (_, bar) => {
    // The remainder restarts at 0 on each note, so the fade begins again from full strength. With
    // 3 bars per note, bar 4 is one step into its note: 0.915 * 0.7 gives 0.64.
    const loudness = (0.7 + 0.3 * Math.sin(bar / 5)) * 0.7 ** (bar % barsPerNote);
    return Math.round(loudness * 100) / 100;
  });

const voice = (sourceUrl: string, durationSeconds: number, waveform: number[] | null): ChatContent => ({
  messageType: 'voice',
  data: { sourceUrl, durationSeconds, waveform, storageRef: null },
});

/** As older servers wrote it. */
const inSnakeCase: ChatContent = JSON.parse(
  JSON.stringify({
    messageType: 'voice',
    data: {
      source_url: '/media/sounds/lullaby.mp3',
      duration_seconds: 14,
      storage_ref: null,
      waveform: waveformOf(6),
      transcript: 'Hm hm hmm, hm hmm.',
    },
  }),
);

/** Ada and Tremolo talk mostly in sounds. */
export const humming: readonly Line[] = [
  ['me', 5, 'This has been in my head since breakfast. What is it?'],
  ['me', 4.95, '', { content: voice('/media/sounds/kitchen-radio.mp3', 9, waveformOf(3)) }],
  ['agent', 4.9, 'Too fast. It wants to be a lullaby.', { quotes: 1 }],
  ['agent', 4.85, '', { content: inSnakeCase }],
  ['agent', 4.8, '', { content: voice('', 0, null) }],
  ['me', 4.7, 'The second one won’t play.'],
  ['agent', 4.6, 'That one is the rest.'],
];
