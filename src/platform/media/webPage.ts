import { Platform, type StyleProp, type ViewStyle } from 'react-native';

export interface WebViewProps {
  source: { uri: string } | { html: string };
  /** Describes the page to screen readers. */
  label: string;
  /** The web view fills its parent unless this sets a height. */
  style?: StyleProp<ViewStyle>;
  /** Leaves the background transparent; white by default. */
  isTransparent?: boolean;
  /** Keeps the page and its videos from covering the whole screen. */
  forbidsFullScreen?: boolean;
  /** Lets the page start sound and video without a touch. */
  allowsAutoplay?: boolean;
  /** Lets the page scroll inside a scroll view, which would otherwise take every drag on Android. */
  isInScrollView?: boolean;
  /** Runs in each loaded page. `window.ReactNativeWebView.postMessage(text)` calls `onMessage`. */
  injectedScript?: string;
  onMessage?: (text: string) => void;
  /** Whether the page may navigate to an address; `isPageAddress` by default. */
  shouldLoad?: (url: string) => boolean;
  /** The user touches the page. Its scripts can't fake this. */
  onTouch?: () => void;
  onLoadStart?: () => void;
  /** The address of the page has changed: the first may redirect, and links lead to other sites. */
  onNavigate?: (url: string) => void;
  /** After every load, also one that failed. */
  onLoadEnd?: () => void;
  /** The page couldn't be loaded, or the system has ended it. A server's error page counts as loaded. */
  onError?: () => void;
}

/** Whether a web view can show the address; other schemes belong to other apps. */
export function isPageAddress(url: string): boolean {
  const scheme = /^([a-z][a-z\d+.-]*):/i.exec(url.trim())?.[1];
  return scheme === undefined || /^(https?|about|data|blob|javascript)$/i.test(scheme);
}

/** Whether `onNavigate` names only pages that show. iOS also names a page whose load is then stopped. */
export const namesOnlyShownPages = (): boolean => Platform.OS !== 'ios';

const DOCUMENT = /\.(pdf|rtf|csv|(doc|xls|ppt)[xm]?|od[tsp])$/i;

/** Whether the address is a file that Android's web view can't show, so that another app must open it. */
export const needsOtherApp = (url: string): boolean =>
  Platform.OS === 'android' && DOCUMENT.test(url.split(/[?#]/)[0] ?? '');
