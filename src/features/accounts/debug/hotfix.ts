import { clamp } from '@/core/format/numbers';
import type { UpdateProgress, UpdatesFacility } from '@/platform/app/updates';

/** How far an attempt to apply a hot-fix has come; everything but `idle` keeps the debug screen locked. */
export type HotfixPhase = 'idle' | 'checking' | 'downloading' | 'restarting';

/**
 * Brings the app to the newest bundle and restarts it. False when that one runs already; a roll-back to the bundle
 * of the installed app counts as new.
 */
export async function applyHotfix(
  facility: Pick<UpdatesFacility, 'check' | 'fetch' | 'reload'>,
  { isPending }: Pick<UpdateProgress, 'isPending'>,
  enter: (phase: HotfixPhase) => void,
): Promise<boolean> {
  enter('checking');
  if (!isPending) {
    const offer = await facility.check();
    if (!offer.isAvailable && !offer.isRollBackToEmbedded) return false;
    enter('downloading');
    const fetched = await facility.fetch();
    if (!fetched.isNew && !fetched.isRollBackToEmbedded) return false;
  }
  enter('restarting');
  await facility.reload();
  return true;
}

/** What the button says and whether a bar goes with it. Other work of the updates facility shows as well. */
export interface HotfixView {
  label: 'hotfixButton' | 'hotfixChecking' | 'hotfixDownloadingWithProgress' | 'hotfixRestarting';
  /** From 0 to 1 while the bar shows. */
  progress: number | null;
}

export function viewHotfix(phase: HotfixPhase, facility: UpdateProgress): HotfixView {
  if (phase === 'idle') return { label: 'hotfixButton', progress: null };
  const isDownloading = phase === 'downloading' || facility.isDownloading;
  const progress = isDownloading ? progressFraction(facility.downloadProgress) : null;
  if (phase === 'checking' || facility.isChecking) return { label: 'hotfixChecking', progress };
  if (isDownloading) return { label: 'hotfixDownloadingWithProgress', progress };
  return { label: 'hotfixRestarting', progress };
}

const progressFraction = (reported: number | undefined): number =>
  reported !== undefined && Number.isFinite(reported) ? clamp(reported, 0, 1) : 0;

export const percentOf = (fraction: number): number => Math.round(fraction * 100);

export function formatHotfixErrorMessage(
  failure: unknown,
  fallback: string,
  withReason: (reason: string) => string,
): string {
  const reason = failure instanceof Error ? failure.message.trim() : '';
  return reason ? withReason(reason) : fallback;
}
