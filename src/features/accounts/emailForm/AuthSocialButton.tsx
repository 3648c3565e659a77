/*
 * Puts a provider's mark and a label into an AuthButton and hands the remaining props on to it.
 * The disabled flag changes ink, surface and opacity together, and mark and text are given the
 * same colour.
 */
import { StyleSheet, Text, View } from 'react-native';
import { AuthButton, type AuthButtonProps } from '@/ui/buttons/AuthButton';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, InkBlack, inkBlackAlpha, Spacing, Typography } from '@/ui/tokens';
import type { SocialAuthMethod } from '../attempt/authFlowLock';
import { ProviderMark } from '../providers/ProviderMark';

interface AuthSocialButtonProps extends AuthButtonProps {
  provider: SocialAuthMethod;
}

export function AuthSocialButton({ provider, ...button }: AuthSocialButtonProps) {
  const face = useTextFace();
  // The ink has to follow the surface, which turns to a black of 0.22 alpha when disabled. A
  // `disabled` left out counts as enabled.
  const color = button.disabled ? InkBlack : Colors.background;
  return (
    <AuthButton {...button} disabledColor={inkBlackAlpha(0.22)}>
      <View style={[styles.content, button.disabled && styles.disabled]}>
        <ProviderMark provider={provider} color={color} />
        <Text style={[styles.label, face('500'), { color }]}>{button.label}</Text>
      </View>
    </AuthButton>
  );
}

const styles = StyleSheet.create({
  content: { flexDirection: 'row', alignItems: 'center', gap: Spacing.sm },
  // The coloured mark fades with the rest.
  disabled: { opacity: 0.45 },
  label: { ...Typography.Headline, flexShrink: 1, textAlign: 'center' },
});
