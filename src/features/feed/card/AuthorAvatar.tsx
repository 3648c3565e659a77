/*
 * Draws an author's avatar as a button that is read out by the author's name; without `onPress`
 * the button is disabled, and `alignSelf: 'flex-start'` keeps it from stretching across its
 * parent.
 */
import { Pressable, StyleSheet } from 'react-native';
import type { Url } from '@/core/records/shared';
import { Avatar } from '@/ui/people/Avatar';
import { Radius } from '@/ui/tokens';

interface AuthorAvatarProps {
  url?: Url | null;
  name: string;
  size: number;
  onPress?: () => void;
}

export function AuthorAvatar({ url, name, size, onPress }: AuthorAvatarProps) {
  return (
    <Pressable
      role="button"
      aria-label={name}
      disabled={!onPress}
      hitSlop={4}
      onPress={onPress}
      style={styles.top}
    >
      <Avatar url={url} name={name} size={size} radius={Radius.image} />
    </Pressable>
  );
}

const styles = StyleSheet.create({ top: { alignSelf: 'flex-start' } });
