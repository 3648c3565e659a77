import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { pass, simulate, unhindered, type Hindrance } from '../phone.web';
import { isPageAddress, type WebViewProps } from './webPage';

declare global {
  interface SimulatedPhone {
    /** Delays the end of each load, or makes the load fail. */
    webView: Hindrance;
  }
}

const loading = simulate('webView', { ...unhindered });

/** A frame also fires `load` for the browser's error page, which only a second request reveals. */
async function requireAnswer(url: string): Promise<void> {
  await fetch(url, { method: 'HEAD', mode: 'no-cors', cache: 'no-store' });
}

/** Calls `mayLoad` before the page navigates, and `onLeave` when it goes to another page. */
function watchNavigation(page: Window, mayLoad: (url: string) => boolean, onLeave: (url: string) => void) {
  // A phone's web view has one window only.
  page.document.addEventListener(
    'click',
    () => page.document.querySelectorAll('a[target]').forEach((link) => link.removeAttribute('target')),
    true,
  );
  let isReplacing = false;
  page.navigation.addEventListener('navigate', (event) => {
    const { url, sameDocument } = event.destination;
    if (isReplacing || (sameDocument && !event.hashChange)) return;
    if (!mayLoad(url)) return event.preventDefault();
    if (!sameDocument) onLeave(url);
    if (event.navigationType !== 'push' || event.formData) return;
    // A frame adds to the window's history, and Back would step through its pages. Replacing adds nothing.
    event.preventDefault();
    setTimeout(() => {
      isReplacing = true;
      page.location.replace(url);
      isReplacing = false;
    });
  });
}

/** Pages of another origin are shown, but without the injected script and without `shouldLoad`. */
function Frame({
  source,
  label,
  isTransparent = false,
  forbidsFullScreen = false,
  allowsAutoplay = false,
  injectedScript,
  onMessage,
  shouldLoad = isPageAddress,
  onTouch,
  onLoadStart,
  onNavigate,
  onLoadEnd,
  onError,
}: WebViewProps) {
  const element = useRef<HTMLIFrameElement>(null);
  const uri = 'uri' in source ? source.uri : undefined;

  const mayLoad = useEffectEvent(shouldLoad);
  const started = useEffectEvent((url: string | undefined) => {
    onLoadStart?.();
    if (url) onNavigate?.(url);
  });
  const ended = useEffectEvent((hasFailed: boolean) => {
    if (hasFailed) onError?.();
    onLoadEnd?.();
  });
  const touched = useEffectEvent(() => onTouch?.());
  const received = useEffectEvent((text: string) => onMessage?.(text));
  const inject = useEffectEvent((page: Document) => {
    if (injectedScript)
      page.head.append(Object.assign(page.createElement('script'), { text: injectedScript }));
  });

  // A layout effect, since a small page may have loaded before an ordinary one runs.
  useLayoutEffect(() => {
    const frame = element.current;
    if (!frame) return;
    const listening = new AbortController();
    let requested = uri;
    const start = (url: string | undefined) => {
      requested = url;
      started(url);
    };
    const finish = async () => {
      await pass(loading);
      const page = frame.contentDocument?.defaultView;
      if (!page) return requested && requireAnswer(requested);
      Object.assign(page, { ReactNativeWebView: { postMessage: (text: unknown) => received(String(text)) } });
      page.document.addEventListener('pointerdown', ({ isTrusted }) => isTrusted && touched(), true);
      watchNavigation(page, (url) => mayLoad(url), start);
      inject(page.document);
    };
    const onLoad = async () => {
      const hasFailed = await finish().then(
        () => false,
        () => true,
      );
      if (!listening.signal.aborted) ended(hasFailed);
    };
    frame.addEventListener('load', onLoad, { signal: listening.signal });
    start(uri);
    return () => listening.abort();
  }, [uri]);

  return (
    <iframe
      ref={element}
      title={label}
      src={uri}
      srcDoc={'html' in source ? source.html : undefined}
      // Keeps a page from navigating the whole app away.
      sandbox="allow-scripts allow-same-origin allow-forms allow-modals"
      allow={`${forbidsFullScreen ? "fullscreen 'none'" : 'fullscreen'}${allowsAutoplay ? '; autoplay' : ''}`}
      style={{
        position: 'absolute',
        width: '100%',
        height: '100%',
        border: 0,
        background: isTransparent ? 'transparent' : 'white',
      }}
    />
  );
}

export function WebView(props: WebViewProps) {
  return (
    <View style={[{ flexGrow: 1, overflow: 'hidden' }, props.style]}>
      {/* A new frame for each source: changing its `src` would add to the window's history. */}
      <Frame key={JSON.stringify(props.source)} {...props} />
    </View>
  );
}
