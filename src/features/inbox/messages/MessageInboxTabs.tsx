import { Pressable, ScrollView, StyleSheet, Text } from 'react-native';
import type { MessageInboxScopes } from '@/core/records/inbox';
import type { Id } from '@/core/records/shared';
import { UnreadBadge } from '@/ui/badges/UnreadBadge';
import { rowStyles } from '@/ui/conversations/ChatRowView';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, InkBlack, inkBlackAlpha, Radius, Spacing } from '@/ui/tokens';

interface MessageInboxTabsProps {
  selfLabel: string;
  selfUnreadCount: number;
  agents: MessageInboxScopes['agents'];
  activeAgentId: Id | null;
  onSelect: (agentId: Id | null) => void;
}

export function MessageInboxTabs(props: MessageInboxTabsProps) {
  const { selfLabel, selfUnreadCount, agents, activeAgentId, onSelect } = props;
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.chips}
      testID="message-inbox-tabs"
    >
      <TabChip
        label={selfLabel}
        unreadCount={selfUnreadCount}
        isActive={activeAgentId === null}
        onPress={() => onSelect(null)}
        testID="message-inbox-tab-self"
      />
      {agents.map(({ agentId, name, unreadCount }) => (
        <TabChip
          key={agentId}
          label={`@${name}`}
          unreadCount={unreadCount}
          isActive={agentId === activeAgentId}
          onPress={() => onSelect(agentId)}
          testID={`message-inbox-tab-${agentId}`}
        />
      ))}
    </ScrollView>
  );
}

interface TabChipProps {
  label: string;
  unreadCount: number;
  isActive: boolean;
  onPress: () => void;
  testID: string;
}

function TabChip({ label, unreadCount, isActive, onPress, testID }: TabChipProps) {
  const face = useTextFace();
  return (
    <Pressable
      accessibilityRole="button"
      aria-selected={isActive}
      hitSlop={Spacing.xs}
      onPress={onPress}
      style={[styles.chip, isActive && styles.activeChip]}
      testID={testID}
    >
      <Text numberOfLines={1} style={[styles.label, face(isActive ? '700' : '400'), isActive && styles.activeLabel]}>
        {label}
      </Text>
      {isActive ? null : <UnreadBadge count={unreadCount} height={16} style={rowStyles.unread} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  chips: { gap: Spacing.sm, paddingHorizontal: Spacing.lg, paddingVertical: Spacing.sm },
  chip: {
    minHeight: 32,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: Spacing.md,
    borderRadius: Radius.pill,
    backgroundColor: inkBlackAlpha(0.05),
  },
  activeChip: { backgroundColor: InkBlack },
  label: { maxWidth: 180, fontSize: 13, lineHeight: 18, color: inkBlackAlpha(0.5) },
  activeLabel: { color: Colors.surface },
});
