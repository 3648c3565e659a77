/*
 * Draws the compact task card: a title over a panel that holds a few task rows, or a line about
 * the state of the load when there are none. The number of rows sets the design height, which goes
 * to both the scaled card and the rim so that their outlines agree. Presses go through the task
 * surface hook, which also tells which tasks are pending and thus disabled.
 */
import { Pressable, StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import type { UserTask } from '@/core/records/account';
import { useTranslation } from '@/i18n/i18n';
import { CompatBlurView } from '@/ui/surfaces/CompatBlurView';
import { LightRim } from '@/ui/surfaces/LightRim';
import { useTextFace } from '@/ui/text/useTextFace';
import { Colors, InkBlack, quietInk } from '@/ui/tokens';
import { useTaskSurface } from '../tasks/useTaskSurface';
import type { UserTasksViewModel } from '../tasks/useUserTasksViewModel';
import { ME_CARD_DESIGN_SIZE, MeSquareCard } from './MeSquareCard';
import { TASK_ROW_HEIGHT, TaskRow } from './TaskRow';

const MAX_ROWS = 4;
const RADIUS = 20;
const ROW_GAP = 11;
/**
 * The insets serve both the height calculation and the panel's style, so a change here moves both.
 * The padding is not a style: it is the room left above and below the centred rows.
 */
const PANEL = { top: 32, bottom: 9, side: 8, padding: 12 };

/** The words of a card without tasks take the room of one row. */
const canvasHeightFor = (rows: number): number =>
  PANEL.top + 2 * PANEL.padding + Math.max(1, rows) * (TASK_ROW_HEIGHT + ROW_GAP) - ROW_GAP + PANEL.bottom;

interface MeDailyTaskCardProps {
  viewModel: UserTasksViewModel;
  onGoTask: (task: UserTask) => void;
  style?: StyleProp<ViewStyle>;
}

export function MeDailyTaskCard({ viewModel, onGoTask, style }: MeDailyTaskCardProps) {
  const { t } = useTranslation('tasks');
  const face = useTextFace();
  const { press, isPending } = useTaskSurface('me_task_center', viewModel, onGoTask);
  const { result, visibleTasks, refresh } = viewModel;
  const shown = visibleTasks.slice(0, MAX_ROWS);
  // In design units: one row or none gives 32 + 24 + 39 - 11 + 9 = 93, and four rows give 32 + 24
  // + 156 - 11 + 9 = 210.
  const height = canvasHeightFor(shown.length);

  const renderBody = () => {
    // Tasks at hand are shown whatever the state of the load, so a failure is told only when there
    // are no rows.
    if (shown.length > 0) {
      return shown.map((task) => (
        <TaskRow key={task.type} task={task} disabled={isPending(task)} onPress={press} />
      ));
    }
    // The kind of the result is itself the text's key, except that a success without visible tasks
    // reads as 'empty'.
    const words = (
      <Text allowFontScaling={false} style={[styles.state, face('400')]}>
        {t(`tasks.states.${result.kind === 'success' ? 'empty' : result.kind}`)}
      </Text>
    );
    // Only the failure can be pressed, and a press loads the tasks again.
    if (result.kind !== 'error') return words;
    return (
      <Pressable role="button" hitSlop={PANEL.padding} onPress={() => void refresh()}>
        {words}
      </Pressable>
    );
  };

  return (
    <MeSquareCard radius={RADIUS} designHeight={height} style={style}>
      <CompatBlurView
        tint="light"
        intensity={14}
        androidFallbackColor="transparent"
        style={StyleSheet.absoluteFill}
      />
      <View style={[StyleSheet.absoluteFill, styles.shell]} />
      <Text role="heading" numberOfLines={1} allowFontScaling={false} style={[styles.title, face('700')]}>
        {t('tasks.compactTitle')}
      </Text>
      <View style={styles.panel} testID="me-daily-tasks">
        {renderBody()}
      </View>
      <LightRim width={ME_CARD_DESIGN_SIZE} height={height} radius={RADIUS} turn={30} />
    </MeSquareCard>
  );
}

const styles = StyleSheet.create({
  shell: { backgroundColor: 'rgba(240, 240, 240, 0.55)' },
  title: { marginTop: 6, fontSize: 10, lineHeight: 20, color: InkBlack, textAlign: 'center' },
  panel: {
    position: 'absolute',
    top: PANEL.top,
    bottom: PANEL.bottom,
    left: PANEL.side,
    right: PANEL.side,
    justifyContent: 'center',
    gap: ROW_GAP,
    paddingHorizontal: 8,
    borderRadius: 18,
    backgroundColor: Colors.cardBackground,
  },
  state: { fontSize: 10, lineHeight: 14, color: quietInk, textAlign: 'center' },
});
