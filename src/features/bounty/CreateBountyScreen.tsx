/*
 * Opens a draft and hands its saver to the editor once it is ready. Until then the page shows a
 * toolbar with a loading view, or with the error that stopped the opening. A draft that turns out
 * to be published is not edited here: the screen leaves by itself.
 */
import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { failureText } from '@/core/api/request/errors';
import { useAuthIdentity } from '@/core/session/identity';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { useRouteParams } from '@/navigation/routeParams';
import { APP_ROUTES } from '@/navigation/routes';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { DraftEditor } from './editor/DraftEditor';
import { useEditorContext } from './editor/useEditorContext';
import { useOpenedDraft } from './editor/useOpenedDraft';

/** Writes a bounty on a draft that the server keeps: a new one, or the one that `taskId` names. */
export function CreateBountyScreen() {
  // A blank id counts as none and asks for a new draft. Session and task together form the key: in
  // session 3 a new bounty has `3:null` and draft 42 has `3:42`, so a change of either starts a
  // fresh editor.
  const taskId = useRouteParams().taskId?.trim() || null;
  const { sessionEpoch } = useAuthIdentity();
  return <EditorPage key={`${sessionEpoch}:${taskId}`} taskId={taskId} />;
}

function EditorPage({ taskId }: { taskId: string | null }) {
  const { t } = useTranslation('bounty');
  const router = useRouter();
  const leaveScreen = useLeaveScreen();
  const opening = useOpenedDraft(taskId);
  const context = useEditorContext();
  const goBack = () => goBackOrReplace(router, APP_ROUTES.bounty);
  const leave = () => leaveScreen(APP_ROUTES.bounty);

  // `leave` is a new function on every render. As an effect event it can be called in its latest
  // form without being a dependency, so the effect runs when the kind changes and not on each
  // render.
  const leavePublished = useEffectEvent(leave);
  useEffect(() => {
    if (opening.kind === 'published') leavePublished();
  }, [opening.kind]);

  if (opening.kind === 'ready')
    return <DraftEditor saver={opening.saver} context={context} onBack={goBack} onLeave={leave} />;
  return (
    <ToolbarPage title={t('create.title')} onBack={goBack}>
      {opening.kind === 'error' ? (
        <ErrorView message={failureText(opening.error, t('common:states.error'))} onRetry={goBack} />
      ) : (
        <LoadingView />
      )}
    </ToolbarPage>
  );
}
