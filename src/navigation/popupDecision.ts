import { unstable_useIsNavigating as useIsNavigating, useIsFocused, useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { localDay } from '@/core/format/localDay';
import { device } from '@/platform/device/device';
import { storage } from '@/platform/storage';
import { buildPopupPath } from './paths';
import type { PopupType } from './routes';
import { useOnboardingPromptState } from './signIn/gates';

/** Where a popup may open: on the World tab, in somebody else's agent room, in a chat. */
export type PopupTrigger = 'home' | 'innerWorld' | 'chat';

const KEYS = {
  seenWelcomeHome: '@popups/seen_welcome_home',
  seenInnerWorld: '@popups/seen_inner_world',
  lastShownDay: '@popups/last_shown_date',
  buildAgentDay: '@popups/build_agent_last_shown_date',
  firstChatDay: '@popups/native_desktop_widget_guide_first_chat_date',
  seenWidgetGuide: '@popups/seen_native_desktop_widget_guide',
} as const;

/** What the phone has stored about earlier popups, for all of its users together. */
export type PopupMemory = Partial<Record<keyof typeof KEYS, string | null>>;

interface PopupSituation {
  trigger: PopupTrigger;
  hasOwnAgent: boolean;
  memory: PopupMemory;
  today: string;
  /** A random number from 0 up to, but not including, 1. */
  draw: number;
}

/** Users without an agent are asked to build one now and then, not on every day that allows it. */
const BUILD_AGENT_CHANCE = 0.4;

/** The popup that is due, if any. Only the two greetings may follow another popup on the same day. */
export function choosePopup({ trigger, hasOwnAgent, memory, today, draw }: PopupSituation): PopupType | null {
  if (trigger === 'innerWorld') return memory.seenInnerWorld === 'true' ? null : 'innerWorld';

  const isQuietDay = memory.lastShownDay === today;
  if (trigger === 'chat') {
    // The guide shows on a day after that of the first chat.
    const hasChattedBefore = Boolean(memory.firstChatDay) && memory.firstChatDay !== today;
    return hasChattedBefore && !isQuietDay && memory.seenWidgetGuide !== 'true'
      ? 'nativeDesktopWidgetGuide'
      : null;
  }

  if (memory.seenWelcomeHome !== 'true') return 'welcomeHome';
  const mayAskToBuild = !hasOwnAgent && !isQuietDay && memory.buildAgentDay !== today;
  return mayAskToBuild && draw < BUILD_AGENT_CHANCE ? 'buildAgent' : null;
}

async function readMemory(): Promise<PopupMemory> {
  const values = await storage.multiGet(Object.values(KEYS));
  return Object.fromEntries(Object.entries(KEYS).map(([name, key]) => [name, values[key]]));
}

export async function resolvePopupToShow(
  trigger: PopupTrigger,
  hasOwnAgent: boolean,
): Promise<PopupType | null> {
  // A chat's only popup is the guide to the widget.
  if (trigger === 'chat' && !device.hasWidget) return null;
  const memory = await readMemory();
  const today = localDay();
  if (trigger === 'chat' && !memory.firstChatDay) await storage.setItem(KEYS.firstChatDay, today);
  return choosePopup({ trigger, hasOwnAgent, memory, today, draw: Math.random() });
}

export interface PopupOrchestratorOptions {
  trigger: PopupTrigger;
  /** No popup opens before this is true. */
  enabled: boolean;
  hasOwnAgent: boolean;
}

/**
 * Opens a popup if one is due, and decides that only once while the calling screen is mounted. It waits until nothing
 * lies over the screen, and until it is known that neither sign-in nor onboarding is about to.
 */
export function usePopupOrchestrator({ trigger, enabled, hasOwnAgent }: PopupOrchestratorOptions): void {
  const router = useRouter();
  const isFocused = useIsFocused();
  const isNavigating = useIsNavigating();
  // Unknown also while nobody is signed in.
  const onboarding = useOnboardingPromptState();
  const isOnboarded = onboarding.initialized && !onboarding.shouldShowOnboarding;
  const mayGreet = enabled && isFocused && !isNavigating && isOnboarded;
  const isDecided = useRef(false);
  const [due, setDue] = useState<PopupType | null>(null);

  useEffect(() => {
    if (!mayGreet || isDecided.current) return undefined;
    let isLatest = true;
    resolvePopupToShow(trigger, hasOwnAgent).then(
      (popup) => {
        if (!isLatest) return;
        isDecided.current = popup === null;
        setDue(popup);
      },
      // If the storage can't be read, the popup waits for the next time.
      () => undefined,
    );
    return () => {
      isLatest = false;
      setDue(null);
    };
  }, [trigger, mayGreet, hasOwnAgent]);

  // A link may have begun to open over the screen meanwhile, which only another render tells.
  const open = useEffectEvent((popup: PopupType) => {
    if (!mayGreet) return;
    isDecided.current = true;
    router.push(buildPopupPath(popup));
  });
  useEffect(() => {
    if (due) open(due);
  }, [due]);
}

/** A popup counts as shown on the day on which it is dismissed. */
export async function markPopupDismissed(type: PopupType): Promise<void> {
  const today = localDay();
  const notes: Readonly<Record<PopupType, readonly [key: string, value: string]>> = {
    welcomeHome: [KEYS.seenWelcomeHome, 'true'],
    innerWorld: [KEYS.seenInnerWorld, 'true'],
    buildAgent: [KEYS.buildAgentDay, today],
    nativeDesktopWidgetGuide: [KEYS.seenWidgetGuide, 'true'],
  };
  const [key, value] = notes[type];
  // If this can't be saved, the popup shows again.
  await storage.multiSet({ [KEYS.lastShownDay]: today, [key]: value }).catch(() => undefined);
}
