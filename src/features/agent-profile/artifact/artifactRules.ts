/*
 * Pure helpers for artifact pages: the title's key, text for loose values, the poster of a medium,
 * and lyrics split into marked items.
 */
import type { Artifact, ArtifactMedia } from '@/core/records/agents';

const SUPPORTED_TYPES: readonly string[] = [
  'character',
  'segment',
  'visual',
  'storyboard',
  'script',
  'music',
] satisfies Artifact['type'][];

export const artifactTitleKey = (artifact: Artifact | null) =>
  artifact && SUPPORTED_TYPES.includes(artifact.type) ? (`titles.${artifact.type}` as const) : 'title';

export const specValueText = (value: unknown): string =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : '';

/**
 * An image is its own poster; other media may have none.
 */
export const posterOf = (media: ArtifactMedia) => (media.kind === 'image' ? media.url : media.firstFrameUrl);

export interface LyricItem {
  /** A mark such as "[CHORUS]" begins a section; a hint such as "[softly]" tells how to sing. */
  kind: 'firstMark' | 'mark' | 'hint' | 'line';
  text: string;
}

export function lyricItems(lyrics: string | undefined): LyricItem[] {
  const items = (lyrics ?? '')
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean)
    .map(lyricItem);
  // Compared by identity below, so a later mark with the same text stays a plain mark.
  const first = items.find(({ kind }) => kind === 'mark');
  return items.map((item) => (item === first ? { ...item, kind: 'firstMark' } : item));
}

function lyricItem(line: string): LyricItem {
  // The brackets must enclose the whole line: "[Intro] la la" is sung text, while "[ VERSE 1 ]"
  // gives "VERSE 1".
  const tag = /^\[([^\]]+)\]$/.exec(line)?.[1]?.trim();
  if (tag === undefined) return { kind: 'line', text: line };
  return { kind: /^[A-Z\d _-]+$/.test(tag) ? 'mark' : 'hint', text: `[${tag}]` };
}
