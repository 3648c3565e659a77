/*
 * Gives the sample pages their common layout: a scrolling column in which each specimen has its
 * name above it.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Colors, inkBlackAlpha, Typography } from '@/ui/tokens';

export const Page = ({ children }: { children: ReactNode }) => (
  <ScrollView style={styles.page} contentContainerStyle={styles.content}>
    {children}
  </ScrollView>
);

/** One view under its name; `height` stands in for the screen that gives it room. */
export function Specimen({ name, height, fill, children }: SpecimenProps) {
  return (
    <View>
      <Text style={styles.name}>{name}</Text>
      <View style={{ height, backgroundColor: fill }}>{children}</View>
    </View>
  );
}

interface SpecimenProps {
  name: string;
  /**
   * If left out, the view is as high as its children. Children that only fill their parent need a
   * number here.
   */
  height?: number;
  /**
   * If left out, the page's background shows through.
   */
  fill?: string;
  children: ReactNode;
}

const styles = StyleSheet.create({
  page: { backgroundColor: Colors.background },
  content: { gap: 16, paddingVertical: 16 },
  name: { ...Typography.Tag, paddingHorizontal: 16, paddingBottom: 4, color: inkBlackAlpha(0.5) },
});
