/*
 * Draws a single word as a button in the small type of the thread, leaving the action to the
 * parent.
 */
import { Pressable, StyleSheet, Text } from 'react-native';
import { useTextFace } from '@/ui/text/useTextFace';
import { quietInk } from '@/ui/tokens';
import { commentLook } from './commentLook';

interface CommentTextButtonProps {
  label: string;
  /**
   * Kept while disabled too; only the opacity drops then.
   */
  color?: string;
  disabled?: boolean;
  onPress: () => void;
  testID?: string;
}

/** The small words under a comment: "Reply", "Delete", "Hide". */
export function CommentTextButton({
  label,
  color = quietInk,
  disabled,
  onPress,
  testID,
}: CommentTextButtonProps) {
  // The order of the styles matters: the weight and the colour must follow `commentLook.small`,
  // which sets a colour of its own.
  const face = useTextFace();
  return (
    <Pressable
      accessibilityRole="button"
      disabled={disabled}
      hitSlop={{ top: 12, bottom: 12, left: 6, right: 6 }}
      onPress={onPress}
      testID={testID}
      style={disabled && styles.disabled}
    >
      <Text style={[commentLook.small, face('500'), { color }]}>{label}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({ disabled: { opacity: 0.45 } });
