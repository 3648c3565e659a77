import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';
import type { AgentDesktopItem } from '@/core/records/home';
import type { Id } from '@/core/records/shared';
import { useAgentDesktopHomeStore } from '@/core/stores/agents/agentDesktopHomeStore';
import { useTranslation } from '@/i18n/i18n';
import { openDeeplink } from '@/navigation/links/openDeeplink';
import { findLinkedItem, type OnItemClicked } from './desktopItems';

interface DesktopItemOpenerOptions {
  agentId: Id;
  /** The item that a link names. It opens once, as soon as the desktop is known. */
  linkedItemId: string | undefined;
  showToast: (message: string) => void;
}

/** Opens the items of an agent's desktop; gives the handler for those that the user taps. */
export function useDesktopItemOpener({
  agentId,
  linkedItemId,
  showToast,
}: DesktopItemOpenerOptions): OnItemClicked {
  const { t } = useTranslation('chat');
  const router = useRouter();
  // A second tap finds the page open already.
  const open = ({ deeplink }: AgentDesktopItem) =>
    openDeeplink(deeplink, { push: (path) => router.navigate(path) });

  const linkedItem = useAgentDesktopHomeStore(({ byAgentId }) => {
    const home = byAgentId[agentId]?.desktopHome;
    return home && linkedItemId ? findLinkedItem(home, linkedItemId) : undefined;
  });
  const openedId = useRef<string | null>(null);
  const openLinked = useEffectEvent(open);
  useEffect(() => {
    if (!linkedItem || linkedItem.id === openedId.current) return;
    openedId.current = linkedItem.id;
    openLinked(linkedItem);
  }, [linkedItem]);

  return (item) => (item.deeplink ? open(item) : showToast(t('chat.desktop.comingSoon')));
}
