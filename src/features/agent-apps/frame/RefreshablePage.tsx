import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native';
import type { Loaded } from '@/core/lists/useLoad';
import { RefreshControl } from '@/platform/scrolling/refresh';
import { LoadStateView } from '@/ui/states/LoadStateView';
import { Colors } from '@/ui/tokens';

interface RefreshablePageProps<T> {
  source: Pick<Loaded<T>, 'result' | 'retry' | 'refresh'>;
  contentStyle: StyleProp<ViewStyle>;
  children: (data: T) => ReactNode;
}

/** One record as a page that scrolls and can be pulled. */
export function RefreshablePage<T>({ source, contentStyle, children }: RefreshablePageProps<T>) {
  return (
    <LoadStateView result={source.result} onRetry={source.retry}>
      {({ data, refreshing = false }) => (
        <ScrollView
          showsVerticalScrollIndicator={false}
          contentContainerStyle={contentStyle}
          refreshControl={
            <RefreshControl
              refreshing={refreshing}
              onRefresh={() => void source.refresh()}
              tintColor={Colors.brand}
              colors={[Colors.brand]}
            />
          }
        >
          {children(data)}
        </ScrollView>
      )}
    </LoadStateView>
  );
}
