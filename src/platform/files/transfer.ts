import { File } from 'expo-file-system';
import { sendWithProgress, type UploadAnswer, type UploadRequest } from './xhrUpload';

export type { UploadAnswer, UploadRequest } from './xhrUpload';

/** Two independent ways to send a local file: where one is refused, the other may get through. */
export interface Transfer {
  /** The HTTP client that other requests use, too. A broken connection is an answer with status 0. */
  send(request: UploadRequest): Promise<UploadAnswer>;
  /** Streams the file from disk with a client of its own. A broken connection is a failure. */
  stream(request: UploadRequest): Promise<UploadAnswer>;
}

/** Android refuses to send a file without a type. */
function withType(headers: UploadRequest['headers']): UploadRequest['headers'] {
  const hasType = Object.keys(headers).some((name) => name.toLowerCase() === 'content-type');
  return hasType ? headers : { ...headers, 'Content-Type': 'application/octet-stream' };
}

export const transfer: Transfer = {
  send({ fileUri, headers, ...request }) {
    // React Native takes a file by its address and reads it while sending; the browser's types don't know that.
    const file = { uri: fileUri } as unknown as XMLHttpRequestBodyInit;
    return sendWithProgress({ ...request, headers: withType(headers) }, file);
  },
  stream: ({ fileUri, url, method, headers, signal, onProgress }) =>
    new File(fileUri).upload(url, {
      httpMethod: method,
      headers: { ...headers },
      signal,
      // A background session would go on after the app has given up.
      sessionType: 'foreground',
      onProgress: ({ bytesSent, totalBytes }) => onProgress(bytesSent, totalBytes),
    }),
};
