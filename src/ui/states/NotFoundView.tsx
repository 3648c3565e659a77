/*
 * Centres a single pale message in the free space, for something that couldn't be found. Unlike
 * `ErrorView` it offers no retry, and it shows the caller's text as it is.
 */
import { StyleSheet, Text, View } from 'react-native';
import { captionColor, Spacing, Typography } from '../tokens';

interface NotFoundViewProps {
  message: string;
  isDarkMode?: boolean;
  testID?: string;
}

export function NotFoundView({ message, isDarkMode = false, testID }: NotFoundViewProps) {
  return (
    <View style={styles.block} testID={testID}>
      <Text style={[Typography.Body, styles.message, { color: captionColor(isDarkMode) }]}>{message}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingHorizontal: Spacing.xxl },
  message: { textAlign: 'center' },
});
