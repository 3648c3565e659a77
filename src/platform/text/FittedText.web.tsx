/*
 * Fits a text by trial: it sets a font size directly on the box's DOM element, measures the words
 * in the inner span against the box, and halves the range of scales. `watchTextLayout` runs this
 * search at once, before the browser paints, and again when the width or a font changes.
 */
import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { FittedTextProps } from './FittedText';
import { countLines, watchTextLayout } from './textLayout.web';

const DEFAULT_FONT_SIZE = 14;
const SMALLEST_SCALE = 0.25;
/**
 * Seven halvings of the range from 0.25 to 1 leave 0.75 / 128, about 0.006 of the font size.
 */
const SEARCH_STEPS = 7;

function fits(words: HTMLElement, box: HTMLElement, lines: number): boolean {
  // Wrapped words are never much wider than their box, so here only the number of lines tells.
  if (lines > 1) return countLines(words) <= lines;
  // `offsetWidth` is rounded, and a fraction of a pixel is enough for an ellipsis. The rectangle is exact,
  // but includes transforms.
  const { width } = box.getBoundingClientRect();
  const { paddingLeft, paddingRight } = getComputedStyle(box);
  // The padding is in layout pixels, the rectangle in transformed ones. In a box 200 wide that is
  // drawn 100 wide, a padding of 10 counts as 5. The `|| 1` avoids a division by zero.
  const padding = (parseFloat(paddingLeft) + parseFloat(paddingRight)) * (width / (box.offsetWidth || 1));
  return words.getBoundingClientRect().width <= width - padding + 0.01;
}

/** Leaves the text at the largest scale that fits, or at the smallest allowed. */
function shrinkToFit(fitsAt: (scale: number) => boolean, minimumScale: number): void {
  if (fitsAt(1)) return;
  let [small, large] = [minimumScale, 1];
  for (let step = 0; step < SEARCH_STEPS; step++) {
    const middle = (small + large) / 2;
    if (fitsAt(middle)) small = middle;
    else large = middle;
  }
  // The last scale tried may have been too large, and `fitsAt` leaves its size on the box. This
  // sets the best one again, or the minimum if none did fit.
  fitsAt(small);
}

export function FittedText({ children, numberOfLines = 1, minimumFontScale, ...props }: FittedTextProps) {
  const ref = useRef<HTMLSpanElement>(null);
  const style = StyleSheet.flatten(props.style);
  const fontSize = style?.fontSize ?? DEFAULT_FONT_SIZE;
  // A style object may be new at each render; its JSON changes only with its content, so the
  // effect doesn't run needlessly.
  const look = JSON.stringify(style);

  useLayoutEffect(() => {
    const words = ref.current;
    const box = words?.parentElement;
    if (!words || !box) return;
    const fitsAt = (scale: number) => {
      box.style.fontSize = `${fontSize * scale}px`;
      return fits(words, box, numberOfLines);
    };
    return watchTextLayout(box, () => shrinkToFit(fitsAt, minimumFontScale ?? SMALLEST_SCALE));
  }, [children, look, fontSize, numberOfLines, minimumFontScale]);

  return (
    <Text {...props} numberOfLines={numberOfLines}>
      <span ref={ref}>{children}</span>
    </Text>
  );
}
