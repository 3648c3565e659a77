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
  if (!left) {
    await draftWritesEnded();
    const task = await getBountyTask({ path: { taskId } });
    return task.status === 'draft' ? saverFor(task) : null;
  }
  const draft = left.readAgain();
  if (left.isAhead) {
    // What couldn't be saved is there without a connection, too.
    draft.catch(() => undefined);
    return left;
  }
  if (await draft) return left;
  left.close();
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
