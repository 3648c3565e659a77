/** Rejects with a `TimeoutError` if the promise hasn't settled within `limitMs`. */
export function inTime<T>(promise: Promise<T>, limitMs: number): Promise<T> {
  return new Promise((resolve, reject) => {
    const late = () => Object.assign(new Error(`No answer within ${limitMs} ms`), { name: 'TimeoutError' });
    const timer = setTimeout(() => reject(late()), limitMs);
    void promise.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}
