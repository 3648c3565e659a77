import { useEffectEvent, useLayoutEffect, useRef } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { LineCounterProps } from './LineCounter';
import { countLines, watchTextLayout } from './textLayout.web';

export function LineCounter({ text, style, onCount }: LineCounterProps) {
  const ref = useRef<HTMLSpanElement>(null);
  const look = JSON.stringify(StyleSheet.flatten(style));
  const tell = useEffectEvent(onCount);

  useLayoutEffect(() => {
    const copy = ref.current;
    const box = copy?.parentElement;
    if (!copy || !box) return;
    return watchTextLayout(box, () => {
      // A page that lies under another has no width.
      if (box.offsetWidth === 0) return;
      // The copy is there only while it is measured, so that nobody finds the text twice.
      copy.textContent = text;
      const lines = countLines(copy);
      copy.textContent = '';
      tell(lines);
    });
  }, [text, look]);

  return (
    <Text aria-hidden style={[style, styles.unseen]}>
      <span ref={ref} />
    </Text>
  );
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'none' },
});
