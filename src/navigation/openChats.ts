import { useNavigation, useRoute } from 'expo-router';
import { StackActions } from 'expo-router/react-navigation';
import { useEffect, useEffectEvent } from 'react';
import type { Id } from '@/core/records/shared';
import { buildAgentChatPath, resolveDeepLinkTarget } from './paths';
import { useRoutePath } from './routeParams';

interface OpenChat {
  /** Home is a chat, too: it has two addresses. */
  paths: readonly string[];
  show: () => void;
}

const openChats = new Set<OpenChat>();

/**
 * Leads back to a chat that is open, with the words that the user has begun to write. False if the link names none, or
 * asks for more than to see it.
 */
export function showOpenChat(link: string): boolean {
  const target = resolveDeepLinkTarget(link);
  const chat = target?.type === 'app' && [...openChats].findLast(({ paths }) => paths.includes(target.path));
  if (!chat) return false;
  chat.show();
  return true;
}

/** `uncover` shows the conversation if something on the calling screen hides it. */
export function useOpenChat(agentId: Id, uncover: () => void): void {
  const navigation = useNavigation();
  const path = useRoutePath();
  const { key } = useRoute();

  const show = useEffectEvent(() => {
    const stack = navigation.getState();
    const covers = stack ? stack.index - stack.routes.findIndex((route) => route.key === key) : 0;
    // The second of two presses that a busy phone handles at once names a page that is closed by then.
    const top = stack?.routes[stack.index];
    if (top && covers > 0)
      navigation.dispatch({ ...StackActions.pop(covers), source: top.key, target: stack.key });
    uncover();
  });
  useEffect(() => {
    const chat = { paths: [path, buildAgentChatPath(agentId)], show: () => show() };
    openChats.add(chat);
    return () => void openChats.delete(chat);
  }, [agentId, path]);
}
