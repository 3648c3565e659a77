// In a wide browser window the app runs in a phone-sized area in the middle.
//
// This area is the page's body, so modals are laid out and clipped inside it. But the browser reports sizes
// and positions relative to its window. The DOM functions that report them are patched here, so that
// `useWindowDimensions`, `measureInWindow`, presses and gestures work without any change elsewhere. An iframe
// would do the same, but has a URL and a history of its own.

const WIDE_WINDOW = '(min-width: 600px) and (min-height: 480px)';
const SCREEN = { width: 390, height: 844 };
const MARGIN = 24;

const style = document.createElement('style');
style.textContent = `@media ${WIDE_WINDOW} {
  html { overflow: hidden; background: #e9e5dc }
  html > body {
    position: fixed; inset: 0; margin: auto;
    width: ${SCREEN.width}px; height: min(${SCREEN.height}px, 100% - ${2 * MARGIN}px);
    contain: strict; overflow: clip;
    border-radius: 20px; background: #fafafa;
    box-shadow: 0 0 0 8px #1c1b19, 0 24px 64px 8px rgb(0 0 0 / 25%);
  }
}`;
document.head.append(style);

const wideWindow = matchMedia(WIDE_WINDOW);
const boxInWindow = Element.prototype.getBoundingClientRect;

/** The position of the phone's screen in the window; null while the app fills the whole window. */
let screen: DOMRect | null = null;
let isTranslating = false;

function findScreen(): void {
  screen = wideWindow.matches ? boxInWindow.call(document.body) : null;
  // Nothing is patched until the window is wide for the first time.
  if (screen && !isTranslating) translateMeasures();
}

findScreen();
// Added before all other listeners, so that they read the new sizes.
window.addEventListener('resize', findScreen);

function translateMeasures(): void {
  isTranslating = true;

  const width = (_told: number, { width }: DOMRect) => width;
  const height = (_told: number, { height }: DOMRect) => height;
  translate(window, { innerWidth: width, innerHeight: height });
  translate(VisualViewport.prototype, { width, height });

  const x = (told: number, { left }: DOMRect) => told - left;
  const y = (told: number, { top }: DOMRect) => told - top;
  const position = { clientX: x, clientY: y, pageX: x, pageY: y };
  translate(MouseEvent.prototype, { ...position, x, y });
  if ('Touch' in window) translate(Touch.prototype, position);

  for (const measurable of [Element.prototype, Range.prototype]) {
    const measure = measurable.getBoundingClientRect;
    measurable.getBoundingClientRect = function (this: Element | Range) {
      const box = measure.call(this);
      return screen ? new DOMRect(x(box.x, screen), y(box.y, screen), box.width, box.height) : box;
    };
  }

  const { elementFromPoint } = Document.prototype;
  document.elementFromPoint = (left, top) =>
    elementFromPoint.call(document, left + (screen?.left ?? 0), top + (screen?.top ?? 0));
}

type Translation = (told: number, screen: DOMRect) => number;

function translate(owner: object, translations: Readonly<Record<string, Translation>>): void {
  for (const [name, translation] of Object.entries(translations)) {
    const original = Object.getOwnPropertyDescriptor(owner, name);
    Object.defineProperty(owner, name, {
      ...original,
      get() {
        const told: number = original?.get?.call(this);
        return screen ? translation(told, screen) : told;
      },
    });
  }
}

export {};
