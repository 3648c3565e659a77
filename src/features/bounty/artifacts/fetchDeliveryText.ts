import { withAnswerLimit } from '@/core/api/request/apiFetch';
import { explainedFailure } from '@/core/api/request/errors';

/** Downloads a delivered text from wherever it is served; that host gets neither the app's headers nor its token. */
export const fetchDeliveryText = (url: string): Promise<string> =>
  withAnswerLimit(async (signal) => {
    const response = await fetch(url, { signal });
    if (!response.ok) throw explainedFailure(`HTTP ${response.status}`);
    return response.text();
  });
