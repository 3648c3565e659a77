/*
 * Checks how the end of a request becomes an answer, with a fake `XMLHttpRequest` that ends at
 * once.
 */
import { sendWithProgress } from './xhrUpload';

/** A request that calls the given handler as soon as it is sent. */
const requestWith = (end: 'onload' | 'onerror' | 'ontimeout') =>
  class {
    readonly upload = {};
    /**
     * Stays 200 even for failures, so the expected 0 must come from the handler.
     */
    readonly status = 200;
    readonly responseText = '';
    onload?: () => void;
    onerror?: () => void;
    ontimeout?: () => void;
    open() {}
    /**
     * The value has a colon too: only the first one may split the line.
     */
    getAllResponseHeaders = () => 'etag: "a:b"\r\n';
    send() {
      this[end]?.();
    }
  };

test.each([
  ['onload', 200],
  ['onerror', 0],
  ['ontimeout', 0],
] as const)('an upload that ends with %s has the status %d', async (end, status) => {
  Object.assign(globalThis, { XMLHttpRequest: requestWith(end) });
  const { signal } = new AbortController();
  const request = { url: '/put', method: 'PUT' as const, headers: {}, signal, onProgress: () => {} };
  await expect(sendWithProgress(request, '')).resolves.toEqual({
    status,
    body: '',
    headers: { etag: '"a:b"' },
  });
});
