import { storage } from '@/platform/storage';

/** The persisted part of a store: one text in storage for each field. */
export interface PersistedFields<Field extends string> {
  /**
   * Reads all texts from storage and passes them to `apply`. Concurrent calls share one read. `textOf`
   * includes what was written or cleared during the read, so `apply` can overwrite the memory with it. If
   * storage fails, or `apply` throws on an invalid text, `apply` runs again with just what this run of the
   * app has written.
   */
  hydrate(apply: (textOf: (field: Field) => string | null) => void, warning?: string): Promise<void>;
  /**
   * Writes a text; null removes it. Update the memory first. Resolves to whether storage has the change, and
   * never rejects. With a `warning`, an error is logged.
   */
  write(field: Field, text: string | null, warning?: string): Promise<boolean>;
  /**
   * `write` for a store whose `apply` merges the stored text into the memory, such as a history. A running
   * `hydrate` still gets the stored text, and `textNow` is called only after it, so nothing stored is lost.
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
  /** Everything that this run of the app has written. */
  const written = new Map<Field, string | null>();
  /** Changes that aren't in storage yet, because they are queued or have failed. */
  const unsaved = new Map<Field, { text: string | null }>();
  let reading: Promise<void> | null = null;

  // Storage calls run one after another, in order: a read after a removal never gets the removed text.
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
