import { File } from 'expo-file-system';
import { sendWithProgress, type UploadAnswer, type UploadRequest } from './xhrUpload';

export type { UploadAnswer, UploadRequest } from './xhrUpload';

/** Two independent ways to upload a local file: if one fails, the other may still work. */
export interface Transfer {
  /** Uses the same HTTP client as other requests. A lost connection resolves with status 0. */
  send(request: UploadRequest): Promise<UploadAnswer>;
  /** Streams the file from disk with a separate client. A lost connection rejects. */
  stream(request: UploadRequest): Promise<UploadAnswer>;
}

/** Android can't send a file without a content type. */
function withType(headers: UploadRequest['headers']): UploadRequest['headers'] {
  const hasType = Object.keys(headers).some((name) => name.toLowerCase() === 'content-type');
  return hasType ? headers : { ...headers, 'Content-Type': 'application/octet-stream' };
}

export const transfer: Transfer = {
  send({ fileUri, headers, ...request }) {
    // React Native accepts `{ uri }` as a body and reads the file while sending; the DOM's types lack this.
    const file = { uri: fileUri } as unknown as XMLHttpRequestBodyInit;
    return sendWithProgress({ ...request, headers: withType(headers) }, file);
  },
  stream: ({ fileUri, url, method, headers, signal, onProgress }) =>
    new File(fileUri).upload(url, {
      httpMethod: method,
      headers: { ...headers },
      signal,
      // A background session would go on after the app has aborted the upload.
      sessionType: 'foreground',
      onProgress: ({ bytesSent, totalBytes }) => onProgress(bytesSent, totalBytes),
    }),
};
