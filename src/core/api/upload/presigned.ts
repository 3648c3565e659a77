import { connectionFailure } from '@/core/api/request/errors';
import { withScreenOn } from '@/core/commands/withScreenOn';
import { files } from '@/platform/files/files';
import { transfer, type UploadAnswer, type UploadRequest } from '@/platform/files/transfer';

const CANCELLED = 'Upload cancelled';
const TIMED_OUT = 'Upload timed out';
const LONGEST_STANDSTILL_MS = 60_000;

/** "xhr" reports progress; "stream" uses a different HTTP client. */
type UploadMethod = 'xhr' | 'stream';

export interface PresignedUploadOptions {
  fileUri: string;
  uploadUrl: string;
  method?: UploadRequest['method'];
  /** Sent unchanged, because the signature of the URL covers them. */
  headers?: Readonly<Record<string, string>>;
  /** In percent. With this callback the upload uses "xhr" first, and falls back to "stream". */
  onProgress?: (percent: number) => void;
  signal?: AbortSignal;
  /** How long an attempt may go on without any progress. */
  timeoutMs?: number;
  /** Called once, just before the second attempt. */
  onPlainUploadFallback?: (details: PresignedUploadErrorDetails | null) => void;
}

export interface PresignedUploadErrorDetails {
  /** 0 when the connection broke. */
  status: number;
  method: UploadMethod;
  /** The error code from the storage. */
  r2Code: string | null;
}

export class PresignedUploadError extends Error implements PresignedUploadErrorDetails {
  override readonly name = 'PresignedUploadError';
  readonly status: number;
  readonly method: UploadMethod;
  readonly r2Code: string | null;

  constructor({ status, body }: UploadAnswer, method: UploadMethod) {
    super(`Upload failed with status ${status}`);
    this.status = status;
    this.method = method;
    this.r2Code = /<Code>([^<]+)<\/Code>/.exec(body)?.[1]?.trim() || null;
  }
}

export function getPresignedUploadErrorDetails(error: unknown): PresignedUploadErrorDetails | null {
  if (!(error instanceof PresignedUploadError)) return null;
  const { status, method, r2Code } = error;
  return { status, method, r2Code };
}

/** In bytes; 0 if the file is empty or missing. */
export const getLocalFileSize = (uri: string): number => files.sizeOf(uri);

/** Uploads one local file to a presigned URL. */
export const uploadLocalFileToPresignedUrl = (options: PresignedUploadOptions): Promise<UploadAnswer> =>
  withScreenOn(options.uploadUrl, () => upload(options));

async function upload(options: PresignedUploadOptions): Promise<UploadAnswer> {
  if (!options.onProgress) return attempt('stream', options);
  try {
    return await attempt('xhr', options);
  } catch (error) {
    if (!mayPassOtherwise(error)) throw error;
    const details = getPresignedUploadErrorDetails(error);
    console.warn('[upload] progress upload failed, the streaming upload takes over', {
      status: details?.status ?? null,
      r2Code: details?.r2Code ?? null,
      uploadMethod: details?.method ?? null,
    });
    options.onPlainUploadFallback?.(details);
    return attempt('stream', options);
  }
}

/** An error response from the storage is final, except a 403: the "xhr" client may have added a header. */
function mayPassOtherwise(error: unknown): boolean {
  if (error instanceof PresignedUploadError) return error.status === 0 || error.status === 403;
  return !(error instanceof Error && (error.message === CANCELLED || error.message === TIMED_OUT));
}

async function attempt(method: UploadMethod, options: PresignedUploadOptions): Promise<UploadAnswer> {
  const { fileUri, uploadUrl, onProgress, signal, timeoutMs = LONGEST_STANDSTILL_MS } = options;
  if (signal?.aborted) throw new Error(CANCELLED);

  const controller = new AbortController();
  const abort = () => controller.abort();
  signal?.addEventListener('abort', abort, { once: true });

  let isStalled = false;
  const giveUp = () => {
    isStalled = true;
    abort();
  };
  let timer = setTimeout(giveUp, timeoutMs);
  let isOver = false;
  let sentSoFar = 0;

  const follow = (sentBytes: number, totalBytes: number) => {
    if (isOver) return;
    if (sentBytes > sentSoFar) {
      sentSoFar = sentBytes;
      clearTimeout(timer);
      timer = setTimeout(giveUp, timeoutMs);
    }
    if (method === 'xhr' && totalBytes > 0) {
      onProgress?.(Math.min(100, Math.round((sentBytes / totalBytes) * 100)));
    }
  };

  let answer: UploadAnswer;
  try {
    answer = await transfer[method === 'xhr' ? 'send' : 'stream']({
      fileUri,
      url: uploadUrl,
      method: options.method ?? 'PUT',
      headers: options.headers ?? {},
      signal: controller.signal,
      onProgress: follow,
    });
  } catch (error) {
    if (isStalled) throw new Error(TIMED_OUT);
    // The platform's message for a broken connection isn't meant for users.
    throw controller.signal.aborted ? new Error(CANCELLED) : connectionFailure(error);
  } finally {
    isOver = true;
    clearTimeout(timer);
    signal?.removeEventListener('abort', abort);
  }
  if (answer.status < 200 || answer.status > 299) throw new PresignedUploadError(answer, method);
  onProgress?.(100);
  return answer;
}
