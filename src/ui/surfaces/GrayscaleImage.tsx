/*
 * Draws a picture inside an SVG, where a filter takes its saturation down to zero. `resolveUri`
 * first reduces the source to a single address. Without one, the SVG keeps its size but stays
 * empty.
 */
import { Image, type StyleProp, type ViewStyle } from 'react-native';
import Svg, { ClipPath, Defs, FeColorMatrix, Filter, Image as SvgImage, Rect } from 'react-native-svg';
import { useSvgId } from './useSvgId';

type Source = number | string | { uri?: string } | null | undefined;

interface GrayscaleImageProps {
  source?: Source | readonly Source[];
  width: number;
  height: number;
  radius?: number;
  fit?: 'cover' | 'contain' | 'stretch';
  style?: StyleProp<ViewStyle>;
}

/**
 * `slice` fills the box and cuts off what sticks out, `meet` shows the whole picture, and `none`
 * distorts it to fit.
 */
const ASPECTS = { cover: 'xMidYMid slice', contain: 'xMidYMid meet', stretch: 'none' } as const;

/**
 * A guard of its own, because `Array.isArray` doesn't narrow a readonly array properly.
 */
const isList = (source: GrayscaleImageProps['source']): source is readonly Source[] => Array.isArray(source);

/**
 * Uses only the first entry of a list, so an empty list gives undefined. A number is a bundled
 * asset. An empty string or `uri` becomes undefined too, and no picture is drawn.
 */
function resolveUri(source: GrayscaleImageProps['source']): string | undefined {
  const first = isList(source) ? source[0] : source;
  if (typeof first === 'number') return Image.resolveAssetSource(first)?.uri;
  return (typeof first === 'string' ? first : first?.uri) || undefined;
}

/** A picture without its colours. */
export function GrayscaleImage({
  source,
  width,
  height,
  radius = 0,
  fit = 'cover',
  style,
}: GrayscaleImageProps) {
  const id = useSvgId();
  const href = resolveUri(source);
  return (
    <Svg width={width} height={height} style={style}>
      <Defs>
        <Filter id={`${id}grey`}>
          <FeColorMatrix type="saturate" values="0" />
        </Filter>
        {radius > 0 ? (
          <ClipPath id={`${id}clip`}>
            <Rect width="100%" height="100%" rx={radius} ry={radius} />
          </ClipPath>
        ) : null}
      </Defs>
      {href ? (
        <SvgImage
          href={href}
          width="100%"
          height="100%"
          preserveAspectRatio={ASPECTS[fit]}
          filter={`url(#${id}grey)`}
          clipPath={radius > 0 ? `url(#${id}clip)` : undefined}
        />
      ) : null}
    </Svg>
  );
}
