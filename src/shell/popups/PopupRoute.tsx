/*
 * Turns the `type` among the route's parameters into a popup card, with handlers that first note
 * the popup as seen and then navigate. Two guards, held per mount, limit this to one note and one
 * navigation. The note comes from a button or from unmounting, whichever is first. An unknown type
 * never reaches `Popup`, so nothing is noted for it.
 */
import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { markPopupDismissed } from '@/navigation/popupDecision';
import { useRouteParams } from '@/navigation/routeParams';
import { APP_ROUTES, isPopupRouteType, type PopupType } from '@/navigation/routes';
import { EmptyOverlay } from '@/ui/sheets/EmptyOverlay';
import { NativeDesktopWidgetGuidePopup } from './NativeDesktopWidgetGuidePopup';
import { BuildAgentPopup, InnerWorldPopup, WelcomeHomePopup } from './welcomePopups';

/** One popup card over whatever screen is below. */
export function PopupRoute() {
  const { type } = useRouteParams();
  // The key remounts `Popup` if the type changes in place, so that both guards start afresh for
  // the new type.
  return isPopupRouteType(type) ? <Popup key={type} type={type} /> : <EmptyOverlay />;
}

function Popup({ type }: { type: PopupType }) {
  const router = useRouter();
  const leave = useLeaveOnce();
  const noteAsSeen = useNoteAsSeen(type);

  const close = () => {
    noteAsSeen();
    leave(() => goBackOrReplace(router));
  };
  const begin = () => {
    noteAsSeen();
    leave(() => router.dismissTo(APP_ROUTES.home));
  };

  switch (type) {
    case 'welcomeHome':
      return <WelcomeHomePopup onClose={close} />;
    case 'innerWorld':
      return <InnerWorldPopup onClose={close} />;
    case 'buildAgent':
      return <BuildAgentPopup onClose={close} onBeginPress={begin} />;
    case 'nativeDesktopWidgetGuide':
      return <NativeDesktopWidgetGuidePopup onClose={close} />;
  }
}

/** Ignores a second press while the card fades out, which would also close the screen below. */
function useLeaveOnce(): (leave: () => void) => void {
  // A ref changes at once, so two presses before the next render count as one. State would show
  // both the old value.
  const hasLeft = useRef(false);
  return (leave) => {
    if (hasLeft.current) return;
    hasLeft.current = true;
    leave();
  };
}

/** Marks the popup as seen, once, however it is closed: the system's back gesture counts too. */
function useNoteAsSeen(type: PopupType): () => void {
  const isNoted = useRef(false);
  const note = () => {
    if (isNoted.current) return;
    isNoted.current = true;
    void markPopupDismissed(type);
  };
  const noteOnLeaving = useEffectEvent(note);
  // The empty list makes the cleanup run on unmounting only, and the effect event lets it call the
  // latest `note`.
  useEffect(() => () => noteOnLeaving(), []);
  return note;
}
