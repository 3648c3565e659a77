/*
 * Picks one popup from the card route parameter and renders it alone with handlers that do
 * nothing, so pressing close leaves it on screen.
 */
import { useRouteParams } from '@/navigation/routeParams';
import { NativeDesktopWidgetGuidePopup } from '@/shell/popups/NativeDesktopWidgetGuidePopup';
import { BuildAgentPopup, InnerWorldPopup, WelcomeHomePopup } from '@/shell/popups/welcomePopups';

const nothing = () => undefined;

/** One card at a time: `?card=innerWorld`. */
export default function Popups() {
  switch (useRouteParams().card) {
    case 'innerWorld':
      return <InnerWorldPopup onClose={nothing} />;
    case 'buildAgent':
      return <BuildAgentPopup onClose={nothing} onBeginPress={nothing} />;
    case 'widgetGuide':
      return <NativeDesktopWidgetGuidePopup onClose={nothing} />;
    // Also reached when the parameter is missing or unknown, so the route always shows a card.
    default:
      return <WelcomeHomePopup onClose={nothing} />;
  }
}
