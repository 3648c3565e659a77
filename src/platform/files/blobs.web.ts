/** The browser's local files by their `blob:` URLs, so that they can be read synchronously. */
const blobs = new Map<string, Blob>();

export function keepBlob(blob: Blob): string {
  const uri = URL.createObjectURL(blob);
  blobs.set(uri, blob);
  return uri;
}

export function dropBlob(uri: string): void {
  if (blobs.delete(uri)) URL.revokeObjectURL(uri);
}

/** Also accepts `data:` URLs. */
export const findBlob = (uri: string): Blob | null => blobs.get(uri) ?? decodeDataAddress(uri);

export function requireBlob(uri: string): Blob {
  const blob = findBlob(uri);
  if (!blob) throw new Error('No such file');
  return blob;
}

function decodeDataAddress(uri: string): Blob | null {
  const [, type, base64] = /^data:([^;,]*);base64,(.*)$/s.exec(uri) ?? [];
  if (base64 === undefined) return null;
  const bytes = Uint8Array.from(atob(base64), (character) => character.charCodeAt(0));
  return new Blob([bytes], { type });
}
