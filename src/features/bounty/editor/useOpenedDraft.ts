import { useEffect, useRef, useState } from 'react';
import { createBountyDraft, getBountyTask } from '@/core/api/bounty';
import { useAuthIdentity } from '@/core/session/identity';
import { fieldsFromTask, openingDeadline, type Duration } from './draftRules';
import { DraftSaver, draftWritesEnded } from './DraftSaver';

export interface OpenDraft {
  kind: 'ready';
  saver: DraftSaver;
  duration: Duration;
}
type Opening = { kind: 'loading' } | { kind: 'error'; error: unknown } | { kind: 'published' } | OpenDraft;

async function readTask(taskId: string | null) {
  if (!taskId) return createBountyDraft();
  await draftWritesEnded();
  return getBountyTask({ path: { taskId } });
}

/**
 * Reads the draft, or creates one, once in the editor's life. `useLoad` would do so again with each change of
 * language, and leave empty drafts behind.
 */
export function useOpenedDraft(taskId: string | null): Opening {
  const [opening, setOpening] = useState<Opening>({ kind: 'loading' });
  const request = useRef<ReturnType<typeof readTask>>(null);
  const { isAuthenticated } = useAuthIdentity();
  const mustOpen = isAuthenticated && opening.kind === 'loading';

  useEffect(() => {
    if (!mustOpen) return undefined;
    let isWanted = true;
    request.current ??= readTask(taskId);
    request.current
      .then((task): Opening => {
        if (task.status !== 'draft') return { kind: 'published' };
        const saver = new DraftSaver(task.id, fieldsFromTask(task));
        const { deadline, duration } = openingDeadline(task.deadline, taskId === null, Date.now());
        if (isWanted && deadline !== task.deadline) saver.change({ deadline });
        return { kind: 'ready', saver, duration };
      })
      .catch((error: unknown): Opening => ({ kind: 'error', error }))
      .then((opened) => isWanted && setOpening(opened));
    return () => {
      isWanted = false;
    };
  }, [mustOpen, taskId]);

  return opening;
}
