import { StyleSheet, Text, View } from 'react-native';
import type { CompactIdentityState } from '@/features/agent-profile/shared/AgentProfileContentView';
import { Avatar } from '@/ui/people/Avatar';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Spacing } from '@/ui/tokens';

/** Says in the header whose page this is, once its head has scrolled away. */
export function HeaderIdentity({ visible, name, avatarUrl }: CompactIdentityState) {
  const text = useTextStyles();
  if (!visible) return null;
  return (
    <View style={styles.row}>
      <Avatar url={avatarUrl} name={name ?? ''} size={24} tone="ink" />
      <Text numberOfLines={1} allowFontScaling={false} style={[text.title, styles.name]}>
        {name}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: Spacing.sm },
  name: { flexShrink: 1 },
});
