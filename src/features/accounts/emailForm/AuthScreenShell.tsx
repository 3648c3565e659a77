/*
 * Lays out a scrolling page: a toolbar, then the caller's fields between an optional subtitle and
 * an optional link to another form, and the agreement text last. It keeps no state of its own, and
 * presses go straight to the callbacks it was given. A spacer between form and agreement takes up
 * the free height, so the agreement sits at the bottom of a tall screen and scrolls along with a
 * long form.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TextLink } from '@/platform/text/TextLink';
import { FormScrollView } from '@/ui/forms/FormScrollView';
import { Toolbar } from '@/ui/headers/Toolbar';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, pageHorizontalPadding, quietInk, Spacing, Typography } from '@/ui/tokens';
import { AgreementText } from '../AgreementText';
import { AuthDivider } from './AuthDivider';

interface AuthScreenShellProps {
  title: string;
  subtitle?: string;
  onBackPress: () => void;
  children: ReactNode;
  /** A way to the other form, shown below this one when all three are given. */
  switchPrompt?: string;
  /**
   * An empty text counts as not given, and the divider disappears together with the link.
   */
  switchActionLabel?: string;
  onSwitchPress?: () => void;
}

/** The frame of the sign-in forms: a title with its way back, the fields, and the agreement at the foot. */
export function AuthScreenShell(props: AuthScreenShellProps) {
  const { title, subtitle, onBackPress, children, switchPrompt, switchActionLabel, onSwitchPress } = props;
  // An inset larger than `Spacing.lg` replaces that padding rather than adding to it; the foot
  // gets `Spacing.xl` on top in either case.
  const insets = useSafeAreaInsets();
  const face = useTextFace();
  return (
    <FormScrollView
      contentContainerStyle={[
        styles.content,
        {
          paddingTop: Math.max(insets.top, Spacing.lg),
          paddingBottom: Math.max(insets.bottom, Spacing.lg) + Spacing.xl,
        },
      ]}
    >
      <Toolbar title={title} onBack={onBackPress} />
      <View style={styles.form}>
        {subtitle ? <Text style={[styles.subtitle, face('400')]}>{subtitle}</Text> : null}
        {children}
        {switchPrompt && switchActionLabel && onSwitchPress ? (
          <>
            <AuthDivider />
            <TextLink numberOfLines={1} onPress={onSwitchPress} style={[styles.switch, face('400')]}>
              {switchPrompt} <Text style={[styles.switchAction, face('700')]}>{switchActionLabel}</Text>
            </TextLink>
          </>
        ) : null}
      </View>
      <View style={styles.spacer} />
      <View style={styles.agreement}>
        <AgreementText />
      </View>
    </FormScrollView>
  );
}

/**
 * `flexGrow` on the content makes a short form fill the viewport; without it the spacer would have
 * no free height to take. Its `minHeight` still keeps form and agreement apart once the form fills
 * the screen.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  form: { paddingHorizontal: pageHorizontalPadding, paddingTop: Spacing.sm, gap: Spacing.lg },
  subtitle: { ...Typography.Body, color: quietInk, textAlign: 'center' },
  switch: { ...Typography.Body, color: Colors.text, textAlign: 'center' },
  switchAction: { color: Colors.brand },
  spacer: { flexGrow: 1, minHeight: Spacing.xxxl },
  agreement: { paddingHorizontal: pageHorizontalPadding },
});
