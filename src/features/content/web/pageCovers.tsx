import { StyleSheet, Text, View } from 'react-native';
import { LoadingView } from '@/ui/states/LoadingView';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, Spacing } from '@/ui/tokens';

/** Hides a web page while it loads; touches pass through. */
export const LoadingCover = () => (
  <View style={[StyleSheet.absoluteFill, styles.loading]}>
    <LoadingView testID="page-loading" />
  </View>
);

/** Says why there is no page, over whatever the web view shows in its place. */
export function FailureCover({ title, message }: { title: string; message: string }) {
  const text = useTextStyles();
  return (
    <View style={[StyleSheet.absoluteFill, styles.failure]}>
      <Text role="heading" style={[text.title, styles.centered]}>
        {title}
      </Text>
      <Text style={[text.bodyQuiet, styles.centered]}>{message}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  loading: { backgroundColor: Colors.background, pointerEvents: 'none' },
  failure: {
    justifyContent: 'center',
    gap: Spacing.sm,
    padding: Spacing.xxl,
    backgroundColor: Colors.background,
  },
  centered: { textAlign: 'center' },
});
