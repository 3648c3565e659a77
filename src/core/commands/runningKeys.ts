/** The keys of running commands. Not React state, as a second press may come before the next render. */
export class RunningKeys {
  #keys: ReadonlySet<string> = new Set();
  readonly #listeners = new Set<() => void>();

  readonly current = (): ReadonlySet<string> => this.#keys;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  add(key: string): void {
    this.#replace(new Set([...this.#keys, key]));
  }

  delete(key: string): void {
    this.#replace(new Set([...this.#keys].filter((running) => running !== key)));
  }

  #replace(keys: ReadonlySet<string>): void {
    this.#keys = keys;
    for (const listener of [...this.#listeners]) listener();
  }
}
