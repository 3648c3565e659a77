/*
 * Shows the agent's picture beside a label and a thin progress bar. Picture and label come from
 * the caller, but the progress is read straight from the store of the task result, so the bar
 * follows that store without the parent passing anything on.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useActivationTaskResultStore } from '@/core/stores/newcomer/activationTaskResultStore';
import { Avatar } from '@/ui/people/Avatar';
import { useTextFace } from '@/ui/text/useTextFace';
import { PaleGold, Radius, Spacing, Typography, WoodBrown } from '@/ui/tokens';
import { ProgressTrack } from './ProgressTrack';

interface AgentCakeDayProgressLargeViewProps {
  agentAvatarUrl: string | null;
  label: string;
  testID?: string;
}

export function AgentCakeDayProgressLargeView(props: AgentCakeDayProgressLargeViewProps) {
  const { agentAvatarUrl, label, testID = 'agent-cake-day-progress-large-view' } = props;
  const face = useTextFace();
  // Selects the bare number, so a change to another part of the stored result doesn't redraw the
  // view through this hook. Without a result the bar is empty.
  const progress = useActivationTaskResultStore(({ taskResult }) => taskResult?.agentCakeDayProgress ?? 0);
  return (
    <View testID={testID} style={styles.capsule}>
      <Avatar url={agentAvatarUrl} name={null} size={40} tone="ink" />
      <View style={styles.column}>
        <Text numberOfLines={1} allowFontScaling={false} style={[styles.label, face('700')]}>
          {label}
        </Text>
        <ProgressTrack label={label} ratio={progress} height={5} color={WoodBrown} />
      </View>
    </View>
  );
}

/**
 * The height is fixed, which is why the label is held to one line and kept from growing with the
 * system's font size.
 */
const styles = StyleSheet.create({
  capsule: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.md,
    paddingLeft: Spacing.xs,
    paddingRight: Spacing.xl,
    borderRadius: Radius.pill,
    backgroundColor: PaleGold,
  },
  column: { flex: 1, gap: Spacing.xs },
  label: { ...Typography.Caption, color: WoodBrown },
});
