/*
 * Shows the user's tasks under a bar that floats over the page and holds the close button. One
 * view model supplies the load result, the visible tasks, retry, refresh and a toast; the whole
 * object also goes to `useTaskSurface`, which gives back the press handler and the pending check
 * for the rows. The result's kind picks a loading view, an error view or the scrolling list. Bar
 * and toast are drawn beside all three, so the page can be closed even when loading failed.
 */
import { useRouter } from 'expo-router';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useCommand } from '@/core/commands/commands';
import { useTranslation } from '@/i18n/i18n';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { CloseButton } from '@/ui/buttons/CloseButton';
import { PullToRefresh } from '@/ui/lists/PullToRefresh';
import { ErrorView } from '@/ui/states/ErrorView';
import { LoadingView } from '@/ui/states/LoadingView';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Colors, pageHorizontalPadding, Spacing } from '@/ui/tokens';
import { TaskCenterScreenItem } from './tasks/TaskCenterScreenItem';
import { getTodoTaskRoute } from './tasks/taskRules';
import { useTaskSurface } from './tasks/useTaskSurface';
import { useUserTasksViewModel } from './tasks/useUserTasksViewModel';

/**
 * The bar's height without the top inset. With an inset of 47 the bar is 47 + 48 = 95 high, and
 * its top padding of 47 keeps the button clear of the status bar.
 */
const BAR_HEIGHT = 48;

/** All of the user's tasks. Only links lead here. */
export function TaskCenterScreen() {
  const { t } = useTranslation('tasks');
  const text = useTextStyles();
  const router = useRouter();
  const { top, bottom } = useSafeAreaInsets();
  const viewModel = useUserTasksViewModel();
  // Rows are keyed by `task.type`, so a type must not occur twice in `visibleTasks`. An empty list
  // still counts as success: the note appears under the title and the page can still be pulled to
  // refresh.
  const { result, visibleTasks, retry, refresh, toast } = viewModel;
  // Wrapping the refresh gives `pull.running`, and the pull spinner turns for as long as that
  // holds an entry.
  const pull = useCommand(refresh);
  // `dismissTo` goes back to the task's route if it is already in the stack, and otherwise
  // replaces this screen. Either way the task center doesn't stay behind underneath, as it would
  // with a push.
  const { press, isPending } = useTaskSurface('task_center_screen', viewModel, (task) =>
    router.dismissTo(getTodoTaskRoute(task)),
  );

  return (
    <View style={styles.page} testID="tasks-screen">
      <View style={[styles.bar, { height: top + BAR_HEIGHT, paddingTop: top }]}>
        <CloseButton
          accessibilityLabel={t('tasks.accessibility.close')}
          testID="tasks-close"
          onPress={() => goBackOrReplace(router)}
        />
      </View>
      {result.kind === 'loading' ? <LoadingView testID="tasks-loading" /> : null}
      {result.kind === 'error' ? (
        <ErrorView
          message={t('tasks.states.error')}
          retryLabel={t('tasks.states.retry')}
          testID="tasks-error"
          onRetry={() => void retry()}
        />
      ) : null}
      {result.kind === 'success' ? (
        <ScrollView
          showsVerticalScrollIndicator={false}
          contentContainerStyle={[styles.content, { paddingBottom: Math.max(bottom, 34) + Spacing.xxl }]}
          refreshControl={
            <PullToRefresh
              refreshing={pull.running.size > 0}
              onRefresh={() => void pull()}
              progressViewOffset={top}
            />
          }
        >
          <Text role="heading" style={[text.heading, styles.title]}>
            {t('tasks.title')}
          </Text>
          <Text style={[text.body, styles.subtitle]}>{t('tasks.subtitle')}</Text>
          <View style={styles.list}>
            {visibleTasks.map((task) => (
              <TaskCenterScreenItem key={task.type} task={task} disabled={isPending(task)} onAction={press} />
            ))}
            {visibleTasks.length === 0 ? (
              <Text style={[text.bodyQuiet, styles.empty]}>{t('tasks.states.empty')}</Text>
            ) : null}
          </View>
        </ScrollView>
      ) : null}
      {toast}
    </View>
  );
}

/**
 * The bar is absolute and takes no room in the layout, so `content` makes way for it with its top
 * padding of 142. Under a bar of 95 the title starts 47 lower; the padding is fixed, so a larger
 * inset narrows that gap. `zIndex` keeps the bar above the list, which is drawn after it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.background },
  bar: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    zIndex: 1,
    alignItems: 'flex-end',
    justifyContent: 'center',
    paddingHorizontal: pageHorizontalPadding,
    // Tasks scroll under it, and their buttons would otherwise show beside the close button.
    backgroundColor: Colors.background,
  },
  content: { paddingTop: 142, paddingHorizontal: 23 },
  title: { fontSize: 24, lineHeight: 32, textAlign: 'center' },
  subtitle: {
    maxWidth: 302,
    alignSelf: 'center',
    marginTop: 18,
    fontSize: 16,
    lineHeight: 22,
    fontStyle: 'italic',
    textAlign: 'center',
  },
  list: { gap: Spacing.md, marginTop: 62 },
  empty: { textAlign: 'center' },
});
