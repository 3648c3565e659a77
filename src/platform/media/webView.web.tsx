import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { pass, simulate, unhindered, type Hindrance } from '../phone.web';
import { isPageAddress, type WebViewProps } from './webPage';

declare global {
  interface SimulatedPhone {
    /** Stands in the way of the end of each load. */
    webView: Hindrance;
  }
}

const loading = simulate('webView', { ...unhindered });

/** A frame announces the browser's error page as it does any page of another origin; asking again tells them apart. */
async function requireAnswer(url: string): Promise<void> {
  await fetch(url, { method: 'HEAD', mode: 'no-cors', cache: 'no-store' });
}

/** Asks before the page goes anywhere, and tells when it leaves for another page. */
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
    // A frame shares the window's history, and the app's Back would walk through the page's steps.
    event.preventDefault();
    setTimeout(() => {
      isReplacing = true;
      page.location.replace(url);
      isReplacing = false;
    });
  });
}

/** Pages of another origin are shown, but get no script, and their links are not asked about. */
function Frame({
  source,
  label,
  isTransparent = false,
  allowsAutoplay = false,
  injectedScript,
  onMessage,
  shouldLoad = isPageAddress,
  onTouch,
  onLoadStart,
  onLoadEnd,
  onError,
}: WebViewProps) {
  const element = useRef<HTMLIFrameElement>(null);
  const uri = 'uri' in source ? source.uri : undefined;

  const mayLoad = useEffectEvent(shouldLoad);
  const started = useEffectEvent(() => onLoadStart?.());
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

  // A small page may have loaded before an ordinary effect runs.
  useLayoutEffect(() => {
    const frame = element.current;
    if (!frame) return;
    const listening = new AbortController();
    let requested = uri;
    const start = (url: string | undefined) => {
      requested = url;
      started();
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
      // Keeps a page from sending the whole app elsewhere.
      sandbox="allow-scripts allow-same-origin allow-forms allow-modals"
      allow={allowsAutoplay ? 'fullscreen; autoplay' : 'fullscreen'}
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
      {/* A new frame for each source: changing that of a frame would add to the window's history. */}
      <Frame key={JSON.stringify(props.source)} {...props} />
    </View>
  );
}
