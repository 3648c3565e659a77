import type { Microphone } from '../microphone';

/** Records nothing by itself: tests call the listener that was passed to `start`. */
export const microphone: Microphone = {
  readPermission: jest.fn(async () => 'granted'),
  requestPermission: jest.fn(async () => 'granted'),
  isRecording: jest.fn(() => false),
  start: jest.fn(async () => undefined),
  stop: jest.fn(async () => ({
    uri: 'file:///cache/recordings/voice.wav',
    fileName: 'voice-message.wav',
    mimeType: 'audio/wav',
    durationMs: 1000,
    sizeBytes: 32_044,
  })),
  cancel: jest.fn(async () => undefined),
};
