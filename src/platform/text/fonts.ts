import { loadAsync, type FontSource } from 'expo-font';

/** Font files by the names that styles use. */
export type Faces = Readonly<Record<string, FontSource>>;

export interface WantedFaces {
  /** Every face of the app. */
  all: Faces;
  /** Those of ordinary text. */
  ordinary?: Faces;
  /** Those that only some screens use. */
  special?: Faces;
}

/** Resolves when the ordinary and the special faces are ready: phones can't load them on demand. */
export const loadFonts = ({ ordinary, special }: WantedFaces): Promise<void> =>
  loadAsync({ ...ordinary, ...special });
