/*
 * Draws a plain list of numbered rows, each with a picture and a text, as a baseline for
 * scrolling. The row count comes from the address and the data are bare positions, so nothing but
 * pictures has to load.
 */
import { FlashList } from '@shopify/flash-list';
import { Image, StyleSheet, Text, View } from 'react-native';

const PICTURES = ['beanstalk', 'bench', 'clock', 'doorstep', 'market', 'pond', 'shoreline', 'soup'];

/** What the app's lists are measured against: `/list?rows=1000` shows as many rows of text and picture. */
export default function List() {
  // Without the parameter this is 0 and the list stays empty.
  const length = Number(new URLSearchParams(location.search).get('rows'));
  return (
    <FlashList
      testID="list"
      data={Array.from({ length }, (_, position) => position)}
      renderItem={({ item }) => (
        <View style={styles.row}>
          <Image
            source={{ uri: `/media/posts/${PICTURES[item % PICTURES.length]}.jpg` }}
            style={styles.picture}
          />
          <Text style={styles.text}>
            Row {item + 1} has a picture, and enough words to need a second line.
          </Text>
        </View>
      )}
    />
  );
}

/**
 * Pictures have a fixed size, so rows keep their height while these load.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  picture: { width: 96, height: 96 },
  text: { flex: 1, fontSize: 16 },
});
