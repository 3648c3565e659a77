export interface UploadRequest {
  fileUri: string;
  url: string;
  method: 'PUT' | 'POST' | 'PATCH';
  headers: Readonly<Record<string, string>>;
  /** Aborts the upload, which then rejects. */
  signal: AbortSignal;
  onProgress(sentBytes: number, totalBytes: number): void;
}

export interface UploadAnswer {
  /** 0 if the connection was lost before a response. */
  status: number;
  body: string;
  headers: Readonly<Record<string, string>>;
}

/** Uploads with `XMLHttpRequest`, which reports progress. */
export function sendWithProgress(
  { url, method, headers, signal, onProgress }: Omit<UploadRequest, 'fileUri'>,
  body: XMLHttpRequestBodyInit,
): Promise<UploadAnswer> {
  return new Promise((resolve, reject) => {
    if (signal.aborted) throw new Error('Aborted');
    const request = new XMLHttpRequest();
    const settle = (status: number) =>
      resolve({ status, body: request.responseText, headers: headersOf(request) });
    request.upload.onprogress = ({ lengthComputable, loaded, total }) =>
      onProgress(loaded, lengthComputable ? total : 0);
    request.onload = () => settle(request.status);
    request.onerror = () => settle(0);
    // Phones have a timeout of their own for silent connections, and report it here instead of as an error.
    request.ontimeout = () => settle(0);
    request.onabort = () => reject(new Error('Aborted'));
    request.open(method, url);
    for (const [name, value] of Object.entries(headers)) request.setRequestHeader(name, value);
    signal.addEventListener('abort', () => request.abort(), { once: true });
    request.send(body);
  });
}

function headersOf(request: XMLHttpRequest): Record<string, string> {
  const lines = request.getAllResponseHeaders()?.trim().split(/\r?\n/) ?? [];
  return Object.fromEntries(
    lines.map((line) => {
      const colon = line.indexOf(':');
      return [line.slice(0, colon), line.slice(colon + 1).trim()];
    }),
  );
}
