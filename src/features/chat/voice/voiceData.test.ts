import { emptyChatVoiceData, normalizeChatVoiceData } from './voiceData';

test.each([
  [
    { sourceUrl: '', url: 'a', durationSeconds: '9', duration: 12 },
    { sourceUrl: 'a', durationSeconds: 12 },
  ],
  [{ storageRef: null, storage_ref: 'r', mimeType: 3, mime_type: 'audio/wav' }, { mimeType: 'audio/wav' }],
  [{ waveform: [1.7, -0.3, 0.5] }, { waveform: [1, 0, 0.5] }],
  [{ waveform: [1, 'loud'] }, {}],
  [[], {}],
])('voice data %j', (sent, read) => {
  expect(normalizeChatVoiceData(sent)).toEqual({ ...emptyChatVoiceData(), ...read });
});
