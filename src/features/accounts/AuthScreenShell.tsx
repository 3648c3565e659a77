/*
 * Lays out a scrolling page around the fields it is given, and leaves state and submitting to its
 * caller. The scroll view makes room for the keyboard, and a button can be pressed while the
 * keyboard is open without a first tap to close it.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Toolbar } from '@/ui/Toolbar';
import { pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { AgreementText } from './AgreementText';

interface AuthScreenShellProps {
  title: string;
  onBackPress: () => void;
  children: ReactNode;
}

/** The frame of the sign-in forms: a title with its way back, the fields, and the agreement at the foot. */
export function AuthScreenShell({ title, onBackPress, children }: AuthScreenShellProps) {
  // Each inset has a lower limit: where the phone reports 0, `Spacing.lg` is used instead.
  const insets = useSafeAreaInsets();
  return (
    <ScrollView
      style={styles.page}
      contentContainerStyle={[
        styles.content,
        {
          paddingTop: Math.max(insets.top, Spacing.lg),
          paddingBottom: Math.max(insets.bottom, Spacing.lg) + Spacing.xl,
        },
      ]}
      keyboardShouldPersistTaps="handled"
      automaticallyAdjustKeyboardInsets
    >
      <Toolbar title={title} onBack={onBackPress} />
      <View style={styles.form}>{children}</View>
      <View style={styles.spacer} />
      <View style={styles.agreement}>
        <AgreementText />
      </View>
    </ScrollView>
  );
}

/**
 * `content` fills the screen and `spacer` takes what is left, which pushes the agreement to the
 * foot. With a long form the spacer shrinks to its minimum height and the page scrolls.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1 },
  form: { paddingHorizontal: pageHorizontalPadding, paddingTop: Spacing.xxl, gap: Spacing.lg },
  spacer: { flexGrow: 1, minHeight: Spacing.xxxl },
  agreement: { paddingHorizontal: pageHorizontalPadding },
});
