import { keepAwake } from '@/platform/device/keepAwake';

/** Keeps the screen on until the work is done. An iPhone that locks it ends an upload. */
export async function withScreenOn<T>(tag: string, work: () => Promise<T>): Promise<T> {
  const letGo = keepAwake.hold(tag);
  try {
    return await work();
  } finally {
    letGo();
  }
}
