/*
 * Loads a playable's manifest and takes from it the address to run, as a load state that a screen
 * can follow.
 */
import { fetchPlayableManifest } from '@/core/api/content';
import type { LoadState } from '@/core/api/loadState';
import { toHttpUrl } from '@/core/format/httpUrl';
import { isRecord } from '@/core/format/untyped';
import { useLoad } from '@/core/lists/useLoad';
import type { Id } from '@/core/records/shared';

/**
 * The manifest is untyped, so its shape is checked before the address is read.
 */
export const resolvePlayableLaunchUrl = (manifest: unknown): string | null =>
  isRecord(manifest) && typeof manifest.launchUrl === 'string' ? toHttpUrl(manifest.launchUrl) : null;

/** Where a playable runs; null if its manifest names no page of the web. */
export const useLaunchUrl = (contentId: Id): LoadState<string | null> =>
  useLoad({
    key: contentId,
    // An empty id asks for nothing and loads as null.
    load: async () => (contentId ? resolvePlayableLaunchUrl(await fetchPlayableManifest(contentId)) : null),
  }).result;
