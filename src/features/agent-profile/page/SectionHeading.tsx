import { StyleSheet, Text, View } from 'react-native';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';

/** The title of a section of the page, with the number of things in it. */
export function SectionHeading({ title, count }: { title: string; count: number }) {
  const text = useTextStyles();
  return (
    <View accessible role="heading" aria-label={`${title} ${count}`} style={styles.row}>
      <Text style={text.title}>{title}</Text>
      <Text style={text.captionQuiet}>{count}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'baseline',
    gap: 6,
    marginTop: Spacing.xxl,
    marginBottom: Spacing.md,
    paddingHorizontal: pageHorizontalPadding,
  },
});
