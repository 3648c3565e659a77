import { storage } from '@/platform/storage';

/** The part of a store that outlives the process: one text in storage for each of its fields. */
export interface PersistedFields<Field extends string> {
  /**
   * Reads the stored texts and has them applied in one go; whoever asks while that is under way shares it.
   * `textOf` already knows what was written or cleared in the meantime, so its texts may be set as they come.
   * When storage fails, or `apply` throws over a text that makes no sense, `apply` runs again with no more
   * than what this run of the app has written.
   */
  hydrate(apply: (textOf: (field: Field) => string | null) => void, warning?: string): Promise<void>;
  /**
   * Writes a text, or removes it with null. Change the memory first: the promise tells whether storage took
   * it, and never rejects. A failure is logged after the warning, if there is one.
   */
  write(field: Field, text: string | null, warning?: string): Promise<boolean>;
  /**
   * `write` for a store whose `apply` merges the stored text with its memory, such as a history. It doesn't hide
   * the stored text from a read under way, and asks `textNow` only after that read, so nothing stored is lost.
   * Call `hydrate` first.
   */
  writeMerged(field: Field, textNow: () => string, warning?: string): Promise<boolean>;
  /** Removes every text. */
  clear(warning?: string): Promise<boolean>;
}

export function persistFields<Field extends string>(
  keys: Readonly<Record<Field, string>>,
): PersistedFields<Field> {
  const allKeys: readonly string[] = Object.values(keys);
  /** All that this run of the app has written. */
  const written = new Map<Field, string | null>();
  /** What storage doesn't hold yet, because its turn hasn't come or it failed. */
  const unsaved = new Map<Field, { text: string | null }>();
  let reading: Promise<void> | null = null;

  // Everything runs in the order in which it was asked for: a read after a removal never sees the removed text.
  let lastTurn: Promise<unknown> = Promise.resolve();
  const inTurn = <R>(task: () => Promise<R>): Promise<R> => {
    const turn = lastTurn.then(task);
    lastTurn = turn.catch(() => undefined);
    return turn;
  };

  const textsOver = (stored: Readonly<Record<string, string | null>>) => (field: Field) => {
    const newer = unsaved.get(field);
    return newer ? newer.text : (stored[keys[field]] ?? null);
  };

  const save = (
    changes: ReadonlyMap<Field, { text: string | null }>,
    task: () => Promise<void>,
    warning?: string,
  ) => {
    changes.forEach((change, field) => {
      unsaved.set(field, change);
      written.set(field, change.text);
    });
    return inTurn(async () => {
      try {
        await task();
      } catch (error) {
        if (warning) console.warn(warning, error);
        return false;
      }
      changes.forEach((change, field) => {
        if (unsaved.get(field) === change) unsaved.delete(field);
      });
      return true;
    });
  };

  return {
    hydrate(apply, warning) {
      reading ??= inTurn(async () => {
        try {
          apply(textsOver(await storage.multiGet(allKeys)));
        } catch (error) {
          if (warning) console.warn(warning, error);
          apply((field) => written.get(field) ?? null);
        } finally {
          reading = null;
        }
      });
      return reading;
    },

    write(field, text, warning) {
      const key = keys[field];
      return save(
        new Map([[field, { text }]]),
        () => (text === null ? storage.removeItem(key) : storage.setItem(key, text)),
        warning,
      );
    },

    writeMerged: (field, textNow, warning) =>
      save(new Map(), () => storage.setItem(keys[field], textNow()), warning),

    clear(warning) {
      const changes = new Map<Field, { text: null }>();
      for (const field in keys) changes.set(field, { text: null });
      return save(changes, () => storage.multiRemove(allKeys), warning);
    },
  };
}
