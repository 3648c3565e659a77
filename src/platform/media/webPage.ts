import { Platform, type StyleProp, type ViewStyle } from 'react-native';

export interface WebViewProps {
  source: { uri: string } | { html: string };
  /** What the page is, for screen readers. */
  label: string;
  /** It fills its parent unless this gives it a height. */
  style?: StyleProp<ViewStyle>;
  /** Lets what lies beneath show where the page paints nothing; white otherwise. */
  isTransparent?: boolean;
  /** Lets the page start sound and video without a touch. */
  allowsAutoplay?: boolean;
  /** For a long page inside a scroll view: Android would give every drag to the scroll view. */
  isInScrollView?: boolean;
  /** Runs in each page once it has loaded. It reaches `onMessage` by `window.ReactNativeWebView.postMessage(text)`. */
  injectedScript?: string;
  onMessage?: (text: string) => void;
  /** Decides on each address that the page wants to go to; `isPageAddress` unless given. */
  shouldLoad?: (url: string) => boolean;
  /** A finger comes down on the page, which no script of it can feign. */
  onTouch?: () => void;
  onLoadStart?: () => void;
  /** After every load, also one that failed. */
  onLoadEnd?: () => void;
  /** No answer came, or the system has ended the page. A server's own error page is a page like any other. */
  onError?: () => void;
}

/** Whether a web view can show the address itself; those of other schemes belong to other apps. */
export function isPageAddress(url: string): boolean {
  const scheme = /^([a-z][a-z\d+.-]*):/i.exec(url.trim())?.[1];
  return scheme === undefined || /^(https?|about|data|blob|javascript)$/i.test(scheme);
}

const DOCUMENT = /\.(pdf|rtf|csv|(doc|xls|ppt)[xm]?|od[tsp])$/i;

/** Whether the address is a file that only another app can show: Android's web view stays empty. */
export const needsOtherApp = (url: string): boolean =>
  Platform.OS === 'android' && DOCUMENT.test(url.split(/[?#]/)[0] ?? '');
