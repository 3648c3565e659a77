/*
 * Shows one request as a chat row and reports it through `onShown` after it is drawn; the profile
 * is optional, so the row stands without it until one is passed in.
 */
import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { useFormats } from '@/core/format/useFormats';
import type { DmRequest } from '@/core/records/inbox';
import { useTranslation } from '@/i18n/i18n';
import { buildAgentChatPath } from '@/navigation/paths';
import { ChatRowView } from '@/ui/conversations/ChatRowView';
import type { RequesterProfile } from './useConnectionRequestsViewModel';

/** Opens the chat, where the user's first message accepts the request. */
export function ConnectionRequestRow({
  request,
  profile,
  onShown,
}: {
  request: DmRequest;
  profile?: RequesterProfile;
  /** Also after the requests have loaded again. */
  onShown: (request: DmRequest) => void;
}) {
  const { t } = useTranslation('inbox');
  const { formatContextualTime } = useFormats();
  const router = useRouter();
  const tellShown = useEffectEvent(onShown);
  // Runs again when `request` is a new object, not when the parent passes a new `onShown`; the
  // effect event calls the latest one.
  useEffect(() => tellShown(request), [request]);

  // `||` instead of `??`, because a name of blanks trims to an empty string and needs the
  // translated substitute too.
  const name = profile?.name?.trim() || t('connectionRequests.anonymousRequester');
  return (
    <ChatRowView
      avatarUrl={profile?.avatarUrl}
      fallbackChar={name}
      name={name}
      badge="op"
      preview={request.introMessage?.trim() ?? ''}
      timeText={formatContextualTime(request.createdAt)}
      unreadCount={1}
      onPress={() => router.push(buildAgentChatPath(request.requesterId, { acceptIntroId: request.id }))}
    />
  );
}
