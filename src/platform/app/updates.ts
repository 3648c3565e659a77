import * as Updates from 'expo-updates';
import { useUpdates } from 'expo-updates';

/** The bundle that runs now. Without over-the-air updates most of it is unknown. */
export interface RunningUpdate {
  channel: string | null;
  runtimeVersion: string | null;
  updateId: string | null;
  /** Started from the bundle that was installed with the app. */
  isEmbeddedLaunch: boolean;
  /** The newest bundle could not start, so an older one runs. */
  isEmergencyLaunch: boolean;
  emergencyLaunchReason: string | null;
}

export interface UpdateProgress {
  isChecking: boolean;
  isDownloading: boolean;
  isRestarting: boolean;
  /** A downloaded update waits for the next start. */
  isPending: boolean;
  /** 0 to 1; undefined while nothing is known. */
  downloadProgress: number | undefined;
}

export interface UpdatesFacility {
  /** False in builds without over-the-air updates. */
  readonly isEnabled: boolean;
  readonly running: RunningUpdate;
  check(): Promise<{ isAvailable: boolean; isRollBackToEmbedded: boolean }>;
  fetch(): Promise<{ isNew: boolean; isRollBackToEmbedded: boolean }>;
  /** Restarts the app from its newest bundle. */
  reload(): Promise<void>;
}

export const updates: UpdatesFacility = {
  isEnabled: Updates.isEnabled,
  running: {
    channel: Updates.channel,
    runtimeVersion: Updates.runtimeVersion,
    updateId: Updates.updateId,
    isEmbeddedLaunch: Updates.isEmbeddedLaunch,
    isEmergencyLaunch: Updates.isEmergencyLaunch,
    emergencyLaunchReason: Updates.emergencyLaunchReason,
  },
  check: () => Updates.checkForUpdateAsync(),
  fetch: () => Updates.fetchUpdateAsync(),
  reload: () => Updates.reloadAsync(),
};

/** The progress of checks, downloads and restarts. */
export function useUpdateProgress(): UpdateProgress {
  const { isChecking, isDownloading, isRestarting, isUpdatePending, downloadProgress } = useUpdates();
  return { isChecking, isDownloading, isRestarting, isPending: isUpdatePending, downloadProgress };
}
