import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native';
import type { Loaded } from '@/core/lists/useLoad';
import { PullToRefresh } from '@/ui/lists/PullToRefresh';
import { LoadStateView } from '@/ui/states/LoadStateView';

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
          refreshControl={<PullToRefresh refreshing={refreshing} onRefresh={() => void source.refresh()} />}
        >
          {children(data)}
        </ScrollView>
      )}
    </LoadStateView>
  );
}
