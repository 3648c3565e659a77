import { useEffect, useEffectEvent, useState } from 'react';
import { isRecord, type Fields } from '@/core/format/untyped';
import { loadUnsentTexts, saveUnsentTexts } from '@/core/stores/unsentTextsStore';
import { appState } from '@/platform/app/appState';
import { currentSessionEpoch, useAuthIdentity } from './identity';

/**
 * Keeps what is being written while its view is closed, and while the app is in the background, where Android may end it.
 * `read` gives it, or null if there is nothing to keep. `takeUp` gets what an earlier view has left: no other is offered
 * the same.
 */
export function useUnfinishedText(
  subject: string,
  read: (isClosing: boolean) => object | null,
  takeUp: (left: Fields) => void,
) {
  const { identity } = useAuthIdentity();
  // A view that outlasts its user holds the words of the former.
  const [epoch] = useState(currentSessionEpoch);
  const readNow = useEffectEvent(read);
  const takeUpNow = useEffectEvent(takeUp);

  useEffect(() => {
    if (!identity) return undefined;
    const key = `${identity}:unfinished:${subject}`;
    let isClosed = false;
    let isLoaded = false;
    let isStored = false;
    const store = (text: object | null) => {
      // Another view of the same subject may have stored its own.
      if (!isLoaded || (!text && !isStored) || epoch !== currentSessionEpoch()) return;
      isStored = text !== null;
      saveUnsentTexts(key, text ? [text] : []);
    };
    void loadUnsentTexts(key).then(([left]) => {
      if (isClosed || epoch !== currentSessionEpoch()) return;
      isLoaded = true;
      if (!isRecord(left)) return;
      isStored = true;
      store(null);
      takeUpNow(left);
    });
    const stopWatching = appState.subscribe((phase) => store(phase === 'active' ? null : readNow(false)));
    return () => {
      isClosed = true;
      stopWatching();
      store(readNow(true));
    };
  }, [identity, subject, epoch]);
}
