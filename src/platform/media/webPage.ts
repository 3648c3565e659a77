import { Platform, type StyleProp, type ViewStyle } from 'react-native';
import { localOrigin } from '../localOrigin';
import { settings } from '../settings';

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
  /** The page leads to a file that can't be shown. Only iOS tells: Android downloads it. */
  onFile?: (url: string) => void;
  /** The user touches the page. Its scripts can't fake this. */
  onTouch?: () => void;
  onLoadStart?: () => void;
  /** The address of the page has changed: the first may redirect, and links lead to other sites. */
  onNavigate?: (url: string) => void;
  /** After every load, also one that failed. */
  onLoadEnd?: () => void;
  /** The page couldn't be loaded, or has ended twice within a minute. A server's error page counts as loaded. */
  onError?: () => void;
}

/** Whether a web view can show the address; other schemes belong to other apps. */
export function isPageAddress(url: string): boolean {
  const scheme = /^([a-z][a-z\d+.-]*):/i.exec(url.trim())?.[1];
  return scheme === undefined || /^(https?|about|data|blob|javascript)$/i.test(scheme);
}

/** Whether `onNavigate` names only pages that show. iOS also names a page whose load is then stopped. */
export const namesOnlyShownPages = (): boolean => Platform.OS !== 'ios';

/** Whether every load that starts also ends. On iOS one that leads within the page, to another app or to a file doesn't. */
export const reportsEveryLoadEnd = (): boolean => Platform.OS !== 'ios';

/** Whether only the phone's browser may load the address: release builds speak no plain HTTP. */
export const isForBrowser = (url: string): boolean =>
  Platform.OS !== 'web' && /^http:/i.test(url) && !`${url}/`.startsWith(`${localOrigin()}/`);

const DOCUMENT = /\.(pdf|rtf|csv|(doc|xls|ppt)[xm]?|od[tsp])$/i;
/** Any ending but those of pages, text and media. */
const NO_PAGE = /\.(?!(html?|txt|json|xml|svg|jpe?g|png|gif|webp|mp[34]|webm)$)\w+$/i;

/** Whether another app must open the address: the browser, or on Android one for a file that no web view shows. */
export function needsOtherApp(url: string): boolean {
  if (Platform.OS !== 'android') return isForBrowser(url);
  const path = url.split(/[?#]/)[0] ?? '';
  // People and agents send files of any kind. Elsewhere an unknown ending may be a page's, such as `.php`.
  const isFile = path.startsWith(`${settings.mediaOrigin}/`) ? NO_PAGE : DOCUMENT;
  return isForBrowser(url) || isFile.test(path);
}
