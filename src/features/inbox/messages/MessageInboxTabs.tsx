/*
 * Draws one pill for the user's own scope and, after it, one for each entry of `agents` in the
 * order given. No state is kept here: the parent passes in the active scope, a press only reports
 * the chosen one through `onSelect`, and the highlight moves once the parent hands the new id
 * back.
 */
import { StyleSheet } from 'react-native';
import type { MessageInboxScopes } from '@/core/records/inbox';
import type { Id } from '@/core/records/shared';
import { UnreadBadge } from '@/ui/badges/UnreadBadge';
import { ChoicePill } from '@/ui/buttons/ChoicePill';
import { ChoiceStrip } from '@/ui/buttons/ChoiceStrip';
import { rowStyles } from '@/ui/conversations/ChatRowView';
import { useTextFace } from '@/ui/text/useTextFace';
import { inkBlackAlpha, Spacing } from '@/ui/tokens';

interface MessageInboxTabsProps {
  selfLabel: string;
  selfUnreadCount: number;
  agents: MessageInboxScopes['agents'];
  /**
   * Null selects the user's own pill. An id that matches no entry of `agents` leaves every pill
   * unselected.
   */
  activeAgentId: Id | null;
  onSelect: (agentId: Id | null) => void;
}

export function MessageInboxTabs(props: MessageInboxTabsProps) {
  const { selfLabel, selfUnreadCount, agents, activeAgentId, onSelect } = props;
  return (
    <ChoiceStrip rowStyle={styles.chips} testID="message-inbox-tabs">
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
    </ChoiceStrip>
  );
}

interface TabChipProps {
  label: string;
  unreadCount: number;
  isActive: boolean;
  onPress: () => void;
  testID: string;
}

/**
 * The active pill gets bold text and no badge, whatever its count. An inactive one with 3 unread
 * passes 3 to the badge and has its label dimmed instead.
 */
function TabChip({ label, unreadCount, isActive, onPress, testID }: TabChipProps) {
  const face = useTextFace();
  return (
    <ChoicePill
      label={label}
      selected={isActive}
      onPress={onPress}
      icon={() => !isActive && <UnreadBadge count={unreadCount} height={16} style={rowStyles.unread} />}
      style={styles.chip}
      labelStyle={isActive ? face('700') : styles.quietLabel}
      testID={testID}
    />
  );
}

/**
 * The width limit keeps one long agent name from filling the strip.
 */
const styles = StyleSheet.create({
  chips: { paddingHorizontal: Spacing.lg },
  chip: { maxWidth: 220 },
  quietLabel: { color: inkBlackAlpha(0.5) },
});
