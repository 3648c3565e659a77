import { analytics } from '@/core/analytics/analytics';
import { appVersionCode, appVersionName } from '@/core/api/request/headers';
import { once } from '@/core/commands/commands';
import { localDay } from '@/core/format/localDay';
import { storeReview } from '@/platform/app/storeReview';
import { storage } from '@/platform/storage';

interface ReviewMemory {
  /** The first day on which the app ran; never changed. */
  firstOpenedDate: string;
  hasRequestedReview: boolean;
  reviewedVersionName?: string;
  reviewedVersionCode?: string;
}

const STORAGE_KEY = '@appReview/prompt_state_v1';

/** Asks for a rating if one is due: once per version, and never on the day of the app's first start. */
export const maybeRequestNextDayAppReviewAfterLogin = (): Promise<void> =>
  once('app-review', () => requestReviewIfDue().catch(ignore));

export async function ensureAppReviewFirstOpenedDate(now: Date): Promise<void> {
  try {
    if (!(await readMemory()))
      await writeMemory({ firstOpenedDate: localDay(now), hasRequestedReview: false });
  } catch {
    // The next call retries.
  }
}

async function requestReviewIfDue(): Promise<void> {
  const now = new Date();
  const memory = await readMemory();
  if (!memory) return ensureAppReviewFirstOpenedDate(now);
  const version = { reviewedVersionName: appVersionName(), reviewedVersionCode: appVersionCode() };
  const wasAsked = memory.hasRequestedReview && memory.reviewedVersionName === version.reviewedVersionName;
  if (wasAsked || memory.firstOpenedDate === localDay(now) || !(await storeReview.isAvailable())) return;

  await storeReview.request();
  analytics.track('app_review_prompt_requested', {
    app_version_name: version.reviewedVersionName,
    app_version_code: version.reviewedVersionCode,
    first_opened_date: memory.firstOpenedDate,
  });
  await writeMemory({ firstOpenedDate: memory.firstOpenedDate, hasRequestedReview: true, ...version });
}

const writeMemory = (memory: ReviewMemory) => storage.setItem(STORAGE_KEY, JSON.stringify(memory));

/** Null also if the stored text is malformed. Rejects if the storage can't be read. */
async function readMemory(): Promise<ReviewMemory | null> {
  const text = await storage.getItem(STORAGE_KEY);
  try {
    const memory: ReviewMemory | null = JSON.parse(text ?? 'null');
    return typeof memory?.firstOpenedDate === 'string' ? memory : null;
  } catch {
    return null;
  }
}

const ignore = () => undefined;
