import type { FontSource } from 'expo-font';
import type { Faces, WantedFaces } from './fonts';

const LOAD_TIMEOUT_MS = 12_000;

const registered = new Set<string>();

/** A browser loads a registered face when a text first needs it, so this waits only for the ordinary ones. */
export function loadFonts({ all, ordinary = {} }: WantedFaces): Promise<void> {
  register(all);
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('The fonts did not arrive in time')), LOAD_TIMEOUT_MS);
    Promise.all(Object.keys(ordinary).map((name) => document.fonts.load(`1em "${name}"`)))
      .then(() => resolve(), reject)
      .finally(() => clearTimeout(timer));
  });
}

/** Style rules, not `FontFace` objects: view captures render a copy of the document, without the objects. */
function register(faces: Faces): void {
  const fresh = Object.entries(faces).filter(([name]) => !registered.has(name));
  if (fresh.length === 0) return;
  const style = document.createElement('style');
  for (const [name, source] of fresh) {
    registered.add(name);
    style.append(`@font-face { font-family: "${name}"; src: url("${urlOf(source)}"); font-display: swap }`);
  }
  document.head.append(style);
}

const urlOf = (source: FontSource) => (typeof source === 'object' && 'uri' in source ? source.uri : source);
