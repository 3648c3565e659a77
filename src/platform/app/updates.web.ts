/*
 * Plays the part of the update service in a browser, from a state object made with `simulate`.
 * Checking, fetching and reloading each raise their own flag in the shared progress, wait out
 * their own hindrance and lower the flag again; the current offer then decides what a check or a
 * fetch returns. Changes of progress go through the simulated `report`, which wakes the components
 * subscribed by the hook.
 */
import { useSyncExternalStore } from 'react';
import { pass, simulate, unhindered, type Hindrance } from '../phone.web';
import type { UpdateProgress, UpdatesFacility } from './updates';

type Offer = 'none' | 'update' | 'rollback';

declare global {
  interface SimulatedPhone {
    updates: {
      isEnabled: boolean;
      /** What the update server holds for this build. */
      offer: Offer;
      checking: Hindrance;
      fetching: Hindrance;
      reloading: Hindrance;
      progress: UpdateProgress;
      /** Changes the reported progress. */
      report(change: Partial<UpdateProgress>): void;
    };
  }
}

const listeners = new Set<() => void>();

const simulated = simulate('updates', {
  isEnabled: false,
  offer: 'none',
  checking: { ...unhindered },
  fetching: { ...unhindered },
  reloading: { ...unhindered },
  progress: {
    isChecking: false,
    isDownloading: false,
    isRestarting: false,
    isPending: false,
    downloadProgress: undefined,
  },
  report(change) {
    // Makes a new object for each change: `useSyncExternalStore` compares snapshots by identity,
    // so a change within the old object would not render.
    simulated.progress = { ...simulated.progress, ...change };
    for (const listener of listeners) listener();
  },
});

/** Runs one step, and reports it as in progress meanwhile. */
async function report(step: 'isChecking' | 'isDownloading' | 'isRestarting', hindrance: Hindrance) {
  simulated.report({ [step]: true });
  try {
    await pass(hindrance);
  } finally {
    // Also runs when `pass` rejects, so that a failed step isn't shown as in progress for good.
    simulated.report({ [step]: false });
  }
}

export const updates: UpdatesFacility = {
  get isEnabled() {
    return simulated.isEnabled;
  },
  running: {
    channel: null,
    runtimeVersion: null,
    updateId: null,
    isEmbeddedLaunch: true,
    isEmergencyLaunch: false,
    emergencyLaunchReason: null,
  },
  async check() {
    await report('isChecking', simulated.checking);
    return {
      isAvailable: simulated.offer === 'update',
      isRollBackToEmbedded: simulated.offer === 'rollback',
    };
  },
  async fetch() {
    await report('isDownloading', simulated.fetching);
    // Not reached if the download failed. A rollback is pending too, although `isNew` is then
    // false.
    simulated.report({ isPending: simulated.offer !== 'none' });
    return { isNew: simulated.offer === 'update', isRollBackToEmbedded: simulated.offer === 'rollback' };
  },
  async reload() {
    await report('isRestarting', simulated.reloading);
    window.location.reload();
  },
};

export function useUpdateProgress(): UpdateProgress {
  return useSyncExternalStore(
    (listener) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
    () => simulated.progress,
  );
}
