/*
 * Puts a centred label into `AuthButton` and hands all its props on to it, so a press is dealt
 * with there. `disabledColor` comes after the spread and wins over one in the props; the label
 * pales itself.
 */
import { StyleSheet, Text } from 'react-native';
import { useTextFace } from '../text/useTextFace';
import { Colors, inkBlackAlpha, Typography } from '../tokens';
import { AuthButton, type AuthButtonProps } from './AuthButton';

/** The main button of a form: it leads to the next step or publishes. */
export function AuthPrimaryButton(props: AuthButtonProps) {
  const face = useTextFace();
  return (
    <AuthButton {...props} disabledColor={inkBlackAlpha(0.36)}>
      <Text style={[styles.label, face('600'), props.disabled && styles.disabledLabel]}>{props.label}</Text>
    </AuthButton>
  );
}

const styles = StyleSheet.create({
  label: { ...Typography.Title, color: Colors.background, textAlign: 'center' },
  disabledLabel: { color: 'rgba(250, 250, 250, 0.8)' },
});
