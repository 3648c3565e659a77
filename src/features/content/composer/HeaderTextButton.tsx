/*
 * Draws a word that acts as a button, slightly faded while it is pressed and with a touch area 12
 * points larger on each side.
 */
import { Pressable, Text } from 'react-native';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, Typography } from '@/ui/tokens';

interface HeaderTextButtonProps {
  label: string;
  /**
   * Sets weight 600 and the brand colour instead of 400 and the text colour; meant for "Done"
   * rather than "Cancel".
   */
  isPrimary?: boolean;
  onPress: () => void;
}

/** "Cancel" or "Done" in a corner of a page that has no back arrow. */
export function HeaderTextButton({ label, isPrimary = false, onPress }: HeaderTextButtonProps) {
  const face = useTextFace();
  return (
    <Pressable
      role="button"
      hitSlop={12}
      onPress={onPress}
      style={({ pressed }) => pressed && { opacity: 0.6 }}
    >
      <Text
        style={[
          Typography.Headline,
          face(isPrimary ? '600' : '400'),
          { color: isPrimary ? Colors.brand : Colors.text },
        ]}
      >
        {label}
      </Text>
    </Pressable>
  );
}
