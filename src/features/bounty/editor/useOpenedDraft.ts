import { useEffect, useRef, useState } from 'react';
import { createBountyDraft, getBountyTask } from '@/core/api/bounty';
import { useAuthIdentity } from '@/core/session/identity';
import { openingDeadline } from './draftRules';
import { draftWritesEnded, findSaver, saverFor, type DraftSaver } from './DraftSaver';

type Opening =
  | { kind: 'loading' }
  | { kind: 'error'; error: unknown }
  | { kind: 'published' }
  | { kind: 'ready'; saver: DraftSaver };

/** Null: the task is no draft any more. */
async function openSaver(taskId: string | null): Promise<DraftSaver | null> {
  if (!taskId) return saverFor(await createBountyDraft());
  const left = findSaver(taskId);
  if (left?.isAhead) return left;
  await draftWritesEnded();
  const before = findSaver(taskId)?.state();
  const task = await getBountyTask({ path: { taskId } });
  const saver = findSaver(taskId);
  // A draft that was edited, published or deleted during the read may be older in it.
  if (saver?.state() !== before) return saver ?? null;
  if (task.status === 'draft') return saverFor(task);
  saver?.close();
  return null;
}

/**
 * Reads the draft, or creates one, once in the editor's life. `useLoad` would do so again with each change of
 * language, and leave empty drafts behind.
 */
export function useOpenedDraft(taskId: string | null): Opening {
  const [opening, setOpening] = useState<Opening>({ kind: 'loading' });
  const request = useRef<ReturnType<typeof openSaver>>(null);
  const { isAuthenticated } = useAuthIdentity();
  const mustOpen = isAuthenticated && opening.kind === 'loading';

  useEffect(() => {
    if (!mustOpen) return undefined;
    let isWanted = true;
    request.current ??= openSaver(taskId);
    request.current
      .then((saver): Opening => {
        if (!saver) return { kind: 'published' };
        const { deadline: stored } = saver.state().fields;
        const { deadline } = openingDeadline(stored, taskId === null, Date.now());
        // Also tries again to save what its last editor couldn't.
        if (isWanted && (deadline !== stored || saver.isAhead)) saver.change({ deadline });
        return { kind: 'ready', saver };
      })
      .catch((error: unknown): Opening => ({ kind: 'error', error }))
      .then((opened) => isWanted && setOpening(opened));
    return () => {
      isWanted = false;
    };
  }, [mustOpen, taskId]);

  return opening;
}
