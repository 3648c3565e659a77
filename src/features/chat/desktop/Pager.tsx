import { useRef, useState, type ReactNode } from 'react';
import { ScrollView, StyleSheet, View, type ScrollViewInstance } from 'react-native';
import { useScrollRest } from '@/platform/scrolling/scrollRest';
import { SIDEWAYS } from '@/ui/lists/sideways';

export const DOT_SIZE = 8;

interface PagerProps {
  pages: readonly { id: string; content: ReactNode }[];
  /** Of one page. */
  width: number;
  height: number;
  /** The dots' upper edge, from the top of the pages, and the opacity of their white. */
  dots: { top: number; current: number; other: number };
  testID: string;
}

/** Pages side by side, with a dot for each. */
export function Pager({ pages, width, height, dots, testID }: PagerProps) {
  const [restedAt, setRestedAt] = useState(0);
  const rest = useScrollRest({ axis: 'x', step: width, count: pages.length, onRest: setRestedAt });
  const current = Math.min(restedAt, pages.length - 1);
  const scroller = useRef<ScrollViewInstance>(null);
  const hasSeveral = pages.length > 1;
  return (
    <View testID={testID} style={{ width, height }}>
      <ScrollView
        {...rest}
        ref={scroller}
        // Pages change their width when a phone is unfolded. Until the next frame, Android scrolls among the old ones.
        onContentSizeChange={() =>
          requestAnimationFrame(() => scroller.current?.scrollTo({ x: width * current, animated: false }))
        }
        {...SIDEWAYS}
        pagingEnabled
        bounces={false}
        overScrollMode="never"
        scrollEnabled={hasSeveral}
      >
        {pages.map(({ id, content }) => (
          <View key={id} style={{ width, height }}>
            {content}
          </View>
        ))}
      </ScrollView>
      {hasSeveral ? (
        <View
          accessible
          role="img"
          aria-label={`${current + 1} / ${pages.length}`}
          style={[styles.dots, { top: dots.top }]}
        >
          {pages.map(({ id }, at) => (
            <View key={id} style={[styles.dot, white(at === current ? dots.current : dots.other)]} />
          ))}
        </View>
      ) : null}
    </View>
  );
}

const white = (opacity: number) => ({ backgroundColor: `rgba(255, 255, 255, ${opacity})` });

const styles = StyleSheet.create({
  dots: { position: 'absolute', alignSelf: 'center', flexDirection: 'row', gap: 8, pointerEvents: 'none' },
  dot: {
    width: DOT_SIZE,
    height: DOT_SIZE,
    borderRadius: DOT_SIZE / 2,
    // Keeps it in sight on the light wash of the fullscreen desktop.
    boxShadow: '0 0 2px rgba(0, 0, 0, 0.25)',
  },
});
