import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { Id } from '@/core/records/shared';
import { useAgentDesktopHomeStore } from '@/core/stores/agents/agentDesktopHomeStore';
import type { ChatLayoutState } from '../shared/chatLayoutState';
import {
  INITIAL_LAYOUT,
  stateAfterDrag,
  stateAfterToggle,
  withState,
  type DragDirection,
} from './layoutRules';

/** A layout that a link asks for. It applies once for each nonce. */
export interface LayoutRequest {
  state?: ChatLayoutState;
  nonce?: string;
}

interface ChatLayoutOptions {
  agentId: Id;
  request: LayoutRequest;
  /** Awaited before the composer gives way to the fullscreen desktop. */
  prepareForFullscreen: () => Promise<void> | undefined;
}

/** Where the chat's card stands over the agent's desktop. Without a usable desktop it is always up. */
export function useChatLayoutViewModel({ agentId, request, prepareForFullscreen }: ChatLayoutOptions) {
  const desktop = useAgentDesktopHomeStore(({ byAgentId }) => byAgentId[agentId]);
  const canUseDesktopLayout = desktop?.canUseDesktopLayout === true;
  const [layout, setLayout] = useState(INITIAL_LAYOUT);
  if (!canUseDesktopLayout && layout.state !== 'chat') setLayout(INITIAL_LAYOUT);

  const moveTo = async (state: ChatLayoutState) => {
    if (state === layout.state) return;
    if (state === 'desktopFullscreen') await prepareForFullscreen();
    setLayout((current) => withState(current, state));
  };

  const lastRequest = useRef<string | null>(null);
  const applyRequest = useEffectEvent(moveTo);
  const { state: requested, nonce } = request;
  useEffect(() => {
    // A request for the desktop waits until there is one.
    if (!requested || (requested !== 'chat' && !canUseDesktopLayout)) return;
    const key = nonce ?? requested;
    if (key === lastRequest.current) return;
    lastRequest.current = key;
    void applyRequest(requested);
  }, [requested, nonce, canUseDesktopLayout]);

  return {
    layoutState: layout.state,
    canUseDesktopLayout,
    desktopHome: desktop?.desktopHome ?? null,
    showChat: () => void moveTo('chat'),
    onDesktopToggle: () => void moveTo(stateAfterToggle(layout.state)),
    onChatCardDragEnd: (direction: DragDirection) => void moveTo(stateAfterDrag(layout.state, direction)),
    onDesktopFullscreenEnter: () => void moveTo('desktopFullscreen'),
    onDesktopFullscreenExit: () => void moveTo(layout.returnState),
  };
}
