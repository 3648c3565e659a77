/*
 * Turns a widget tree into DOM elements, depth first: each node becomes one element, gets the box
 * styles and then those of its type, and takes in its drawn children. Nodes that open a URI report
 * it to the `open` callback, which is passed down unchanged. Numeric lengths become CSS pixels.
 */
import type { WidgetTree } from 'react-native-android-widget/lib/module/api/build-widget-tree';

type Props = WidgetTree['props'];
type Style = Partial<CSSStyleDeclaration>;

/** Android's `Gravity` flags for centred children. */
const GRAVITY = { horizontalMask: 7, centerHorizontal: 1, verticalMask: 112, centerVertical: 16 };

/** Renders the widget's Android views as DOM elements. */
export function drawWidgetTree(
  { type, props, children = [] }: WidgetTree,
  open: (uri: string) => void,
): HTMLElement {
  const element = type === 'ImageWidget' ? picture(props) : document.createElement('div');
  // The later styles win: an image's `imageWidth`, `imageHeight` and `radius` replace the general
  // `width`, `height` and `borderRadius`, even when they are absent and yield an empty string.
  Object.assign(element.style, boxStyle(props), styleOf[type](props));
  // Has to come before the children are appended, since setting `textContent` removes what the
  // element contains.
  if (type === 'TextWidget') element.textContent = props.text ?? '';

  for (const child of children) {
    const drawn = drawWidgetTree(child, open);
    // Lays the children of a frame over each other, moved only by their margins. It is set after
    // drawing, so it replaces the `relative` of a nested frame, which still anchors its own
    // children.
    if (type === 'FrameLayoutWidget') drawn.style.position = 'absolute';
    element.append(drawn);
  }

  const uri = props.clickAction === 'OPEN_URI' ? props.clickActionData?.uri : undefined;
  if (uri) {
    element.role = 'link';
    element.addEventListener('click', () => open(uri));
  }
  if (props.accessibilityLabel) element.ariaLabel = props.accessibilityLabel;
  return element;
}

function picture({ image }: Props): HTMLElement {
  const source = typeof image?.uri === 'object' ? image.uri.uri : image?.uri;
  return Object.assign(document.createElement('img'), { src: source, alt: '' });
}

/**
 * Any other value, also an absent one, gives an empty string, which leaves the CSS property unset.
 */
function length(value: Props['width']): string {
  if (typeof value === 'number') return `${value}px`;
  return value === 'match_parent' ? '100%' : '';
}

const boxStyle = (props: Props): Style => ({
  width: length(props.width),
  height: length(props.height),
  marginTop: length(props.margin?.top),
  marginLeft: length(props.margin?.left),
  backgroundColor: props.backgroundColor,
  borderRadius: length(props.borderRadius?.topLeft),
  overflow: props.overflow,
  flexShrink: '0',
});

const styleOf: Record<WidgetTree['type'], (props: Props) => Style> = {
  FrameLayoutWidget: () => ({ position: 'relative' }),
  LinearLayoutWidget({ orientation, gravity = 0, separator }) {
    // Each mask picks the bits of one axis. A gravity of 17 is 1 + 16: `17 & 7` is 1 and `17 &
    // 112` is 16, so both axes are centred. With 0 both are `start`.
    const across = (gravity & GRAVITY.horizontalMask) === GRAVITY.centerHorizontal ? 'center' : 'start';
    const down = (gravity & GRAVITY.verticalMask) === GRAVITY.centerVertical ? 'center' : 'start';
    // `justifyContent` works along the flow and `alignItems` across it, so the two values change
    // places with the orientation.
    const flow =
      orientation === 'HORIZONTAL'
        ? { flexDirection: 'row', justifyContent: across, alignItems: down }
        : { flexDirection: 'column', justifyContent: down, alignItems: across };
    return { display: 'flex', gap: length(separator?.size), ...flow };
  },
  ImageWidget: ({ imageWidth, imageHeight, radius }) => ({
    width: length(imageWidth),
    height: length(imageHeight),
    borderRadius: length(radius),
  }),
  // The line clamp works only together with the `-webkit-box` display, the vertical orientation
  // and the hidden overflow. Without `maxLines` it is `none`, and the text may take as many lines
  // as it needs.
  TextWidget: ({ fontSize, fontWeight, color, textAlign, maxLines }) => ({
    fontFamily: 'sans-serif',
    fontSize: length(fontSize),
    fontWeight,
    color,
    textAlign,
    maxWidth: '100%',
    display: '-webkit-box',
    webkitBoxOrient: 'vertical',
    webkitLineClamp: String(maxLines ?? 'none'),
    overflow: 'hidden',
  }),
};
