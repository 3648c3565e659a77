import { clamp } from '@/core/format/numbers';
import { fieldsOf, isTextOrNull } from '@/core/format/untyped';
import type { ChatVoiceData } from '@/core/records/chat';
import { MAX_WAVEFORM_VALUES } from './waveform';

const EMPTY: ChatVoiceData = { sourceUrl: '', durationSeconds: 0, waveform: null, storageRef: null };

export const emptyChatVoiceData = (): ChatVoiceData => EMPTY;

const isFilledText = (value: unknown): value is string => typeof value === 'string' && value !== '';
const isFiniteNumber = (value: unknown): value is number => Number.isFinite(value);

function readWaveform(value: unknown): number[] | null {
  if (!Array.isArray(value)) return null;
  const bars: unknown[] = value.slice(0, MAX_WAVEFORM_VALUES);
  return bars.every(isFiniteNumber) ? bars.map((bar) => clamp(bar, 0, 1)) : null;
}

/** Voice data arrives in camel case, in snake case and under short names; every reader goes through here. */
export function normalizeChatVoiceData(value: unknown): ChatVoiceData | null {
  if (typeof value !== 'object' || value === null) return null;
  const data = fieldsOf(value);
  const materialId = [data.materialId, data.material_id].find(isFilledText);
  const mimeType = [data.mimeType, data.mime_type].find(isTextOrNull);
  const fileName = [data.fileName, data.file_name].find(isTextOrNull);
  const sizeBytes = [data.sizeBytes, data.size_bytes].find(isFiniteNumber);
  return {
    sourceUrl: [data.sourceUrl, data.source_url, data.url, data.content].find(isFilledText) ?? '',
    durationSeconds: [data.durationSeconds, data.duration_seconds, data.duration].find(isFiniteNumber) ?? 0,
    waveform: readWaveform(data.waveform),
    storageRef: [data.storageRef, data.storage_ref].find(isTextOrNull) ?? null,
    ...(materialId !== undefined && { materialId }),
    ...(typeof mimeType === 'string' && { mimeType }),
    ...(typeof fileName === 'string' && { fileName }),
    ...(sizeBytes !== undefined && { sizeBytes }),
    ...(typeof data.transcript === 'string' && { transcript: data.transcript }),
  };
}
