/*
 * Centres a large spinner in the free space, white in dark mode and half-opaque ink otherwise.
 * `Spinner` adds the label for screen readers.
 */
import { StyleSheet, View } from 'react-native';
import { inkBlackAlpha } from '../tokens';
import { Spinner } from './Spinner';

export function LoadingView({ isDarkMode = false, testID }: { isDarkMode?: boolean; testID?: string }) {
  return (
    <View style={styles.block} testID={testID}>
      <Spinner size="large" color={isDarkMode ? '#FFFFFF' : inkBlackAlpha(0.5)} />
    </View>
  );
}

const styles = StyleSheet.create({ block: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
