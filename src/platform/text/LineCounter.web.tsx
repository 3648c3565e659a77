import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { LineCounterProps } from './LineCounter';
import { countLines } from './textLayout.web';

export function LineCounter({ text, style, onCount }: LineCounterProps) {
  const host = useRef<HTMLSpanElement>(null);
  const copy = useRef<HTMLDivElement | null>(null);
  const tell = useEffectEvent(onCount);

  useLayoutEffect(() => {
    if (!host.current) return;
    // In a closed shadow root, so that searches don't find the text twice.
    const words =
      copy.current ??
      host.current.attachShadow({ mode: 'closed' }).appendChild(document.createElement('div'));
    copy.current = words;
    words.textContent = text;
    // Measuring here would force a layout for each text of a list; the observer runs after the regular one.
    const sizes = new ResizeObserver(() => {
      // A covered screen may have no width.
      if (words.offsetWidth > 0) tell(countLines(words));
    });
    sizes.observe(words);
    return () => sizes.disconnect();
  }, [text]);

  return (
    <Text aria-hidden style={[style, styles.unseen]}>
      <span ref={host} />
    </Text>
  );
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', top: 0, left: 0, right: 0, height: 0, overflow: 'hidden' },
});
