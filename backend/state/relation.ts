export interface Tie {
  from: string;
  to: string;
  /** Milliseconds; orders lists such as the latest followers. */
  since: number;
}

/** Who did something to whom or what, and when: follows, likes, bookmarks. */
export class Relation {
  readonly #ties = new Map<string, Tie>();

  get size(): number {
    return this.#ties.size;
  }

  has(from: string | null, to: string): boolean {
    return from !== null && this.#ties.has(keyOf(from, to));
  }

  /** Answers whether this changed anything, so that repeated wishes count once. */
  set(from: string, to: string, holds: boolean, since: number): boolean {
    if (this.has(from, to) === holds) return false;
    if (holds) this.#ties.set(keyOf(from, to), { from, to, since });
    else this.#ties.delete(keyOf(from, to));
    return true;
  }

  from(id: string): Tie[] {
    return [...this.#ties.values()].filter((tie) => tie.from === id);
  }

  to(id: string): Tie[] {
    return [...this.#ties.values()].filter((tie) => tie.to === id);
  }

  /** Someone or something is gone for good. */
  forget(id: string): void {
    for (const { from, to } of [...this.from(id), ...this.to(id)]) this.#ties.delete(keyOf(from, to));
  }

  clear(): void {
    this.#ties.clear();
  }
}

const keyOf = (from: string, to: string) => `${from} ${to}`;
