/*
 * Reads, lists, changes and saves artifacts through the endpoint helpers, without keeping any
 * state. Visibility has no request of its own: it goes through the general update.
 */
import type { Id } from '@/core/records/shared';
import { load, loadData, sendForData } from './request/endpoint';

/** Null if the response is empty. */
export const fetchArtifactDetail = async (artifactId: Id) =>
  (await sendForData('GET artifacts/{id}', { path: { id: artifactId } })) ?? null;

export const updateArtifact = (artifactId: Id, patch: Record<string, unknown>) =>
  sendForData('PATCH artifacts/{id}', { path: { id: artifactId }, body: patch });

/**
 * True sends "public" and false sends "parent_only". The response is dropped, so callers learn
 * only whether the update failed.
 */
export async function toggleArtifactVisibility(artifactId: Id, isPublic: boolean): Promise<void> {
  await updateArtifact(artifactId, { visibility: isPublic ? 'public' : 'parent_only' });
}

export const fetchArtifactLineage = (artifactId: Id) =>
  loadData('GET artifacts/{id}/lineage', { path: { id: artifactId } });

/** The user's own artifacts. */
export const fetchArtifacts = (cursor?: string | null, limit = 20, type?: string) =>
  load('GET users/me/artifacts', { query: { cursor, limit, type } });

/**
 * `options` is spread after `artifactId`, so a key of that name in it would replace the argument.
 */
export const quickSaveArtifact = (artifactId: Id, options: Record<string, unknown> = {}) =>
  sendForData('POST users/me/artifacts/quick-save', { body: { artifactId, ...options } });
