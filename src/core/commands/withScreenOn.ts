import { keepAwake } from '@/platform/device/keepAwake';

const ignore = () => {};

/** Keeps the screen on until the work is done. An iPhone that locks it ends an upload. */
export async function withScreenOn<T>(tag: string, work: () => Promise<T>): Promise<T> {
  const held = keepAwake.hold(tag).catch(ignore);
  try {
    return await work();
  } finally {
    void held.then(() => keepAwake.release(tag)).catch(ignore);
  }
}
