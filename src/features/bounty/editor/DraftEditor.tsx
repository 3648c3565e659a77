/*
 * Puts the draft's form, its save status and the preview and publish buttons on one page. The view
 * model does the saving, checking and sending through the given saver, and calls back when a
 * preview is ready, the draft is published or it is a draft no longer. As these calls can come
 * late, the page asks whether it is still in front before it navigates. The keyboard, the balance
 * and the running checks only change what is shown or can be pressed.
 */
import { useNavigation, useRouter } from 'expo-router';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { PRESS_SERIES_MS } from '@/core/commands/commands';
import { useIsFresh } from '@/core/commands/useIsFresh';
import { useTranslation } from '@/i18n/i18n';
import { buildBountyPreviewPath, buildBountyTaskPath } from '@/navigation/paths';
import { APP_ROUTES } from '@/navigation/routes';
import { AuthPrimaryButton } from '@/ui/buttons/AuthPrimaryButton';
import { PillButton } from '@/ui/buttons/PillButton';
import { useKeyboardAvoidance } from '@/ui/forms/useKeyboardAvoidance';
import { ToolbarPage } from '@/ui/headers/ToolbarPage';
import { LoadingView } from '@/ui/states/LoadingView';
import { SpokenText } from '@/ui/text/SpokenText';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { Spacing } from '@/ui/tokens';
import { useToast } from '@/ui/useToast';
import { BottomBar } from '../task/BottomBar';
import { look } from '../task/look';
import { isOverBalance } from './draftRules';
import type { DraftSaver } from './DraftSaver';
import { BountyForm } from './form/BountyForm';
import { useBountyEditorViewModel } from './useBountyEditorViewModel';
import type { EditorContext } from './useEditorContext';

interface DraftEditorProps {
  saver: DraftSaver;
  /**
   * Its balance is compared with the fields on each render, so publishing is blocked as soon as
   * the draft costs more than the user has.
   */
  context: EditorContext;
  onBack: () => void;
  /** Removes this page, also from under another. */
  onLeave: () => void;
}

/** The editor's page once its draft is there. */
export function DraftEditor({ saver, context, onBack, onLeave }: DraftEditorProps) {
  const { t } = useTranslation('bounty');
  const text = useTextStyles();
  const router = useRouter();
  // Asked at the moment a callback runs. A focus value taken during render could be out of date by
  // the time the server answers.
  const navigation = useNavigation();
  const { toast, showToast } = useToast();
  const keyboard = useKeyboardAvoidance(useWindowDimensions().height);

  // Saving takes its time, and the user may have gone elsewhere meanwhile.
  const editor = useBountyEditorViewModel(saver, {
    showToast,
    onNoLongerDraft: onLeave,
    onPreview: (draftId) => {
      // If the user has moved on, the preview is dropped, as it would otherwise open on top of
      // whatever they are doing now.
      if (navigation.isFocused())
        router.push(buildBountyPreviewPath(draftId, { from: APP_ROUTES.bountyCreate }));
    },
    onPublished: (taskId) => {
      // Published from under another page: this one is removed without a toast or a change of
      // screen.
      if (!navigation.isFocused()) return onLeave();
      // The page is about to be replaced, so the toast has to be carried over to the task's page.
      showToast(t('create.toasts.published'), { onNextScreen: true });
      // Replaces and doesn't push, so that going back doesn't lead into the editor of a draft that
      // is already published.
      router.replace(buildBountyTaskPath(taskId));
    },
  });
  // Busy or checking shuts both buttons, and checking also covers the form. Each save status but
  // 'idle' needs its text under create.save.
  const { saveStatus, isBusy, isChecking } = editor;
  // "Post" may stand where "Edit" stood in the list of drafts.
  const isFresh = useIsFresh(PRESS_SERIES_MS);
  // It is saved again and again while the user types: only a failure is worth interrupting them.
  const SaveLine = saveStatus === 'error' ? SpokenText : Text;

  // Publishing asks for more than the preview does: the page must have stood for PRESS_SERIES_MS,
  // so that the second tap of a double tap on the list can't publish, and the draft must be
  // complete and affordable. When idle, the save line stays as an empty text, as it fills the row
  // and keeps the button at its end.
  return (
    <ToolbarPage
      title={t('create.title')}
      onBack={onBack}
      right={
        <PillButton
          isSmall
          tone="light"
          label={t('create.preview')}
          disabled={isBusy || isChecking}
          loading={editor.isOpeningPreview}
          onPress={() => void editor.preview()}
        />
      }
    >
      <View style={look.fill}>
        <BountyForm editor={editor} context={context}>
          <BottomBar style={keyboard.visible && styles.overKeyboard}>
            <SaveLine style={[saveStatus === 'error' ? text.error : text.captionQuiet, look.fill]}>
              {saveStatus === 'idle' ? '' : t(`create.save.${saveStatus}`)}
            </SaveLine>
            <View style={styles.publish}>
              <AuthPrimaryButton
                label={t('create.publish')}
                disabled={
                  isFresh ||
                  !editor.canSubmit ||
                  isOverBalance(editor.fields, context.balance) ||
                  isBusy ||
                  isChecking
                }
                loading={editor.submitting}
                onPress={() => void editor.submit()}
              />
            </View>
          </BottomBar>
        </BountyForm>
        {/* Over the form and not in its place, so that it keeps where it was scrolled to. */}
        {isChecking ? (
          <View style={[look.page, StyleSheet.absoluteFill]}>
            <LoadingView />
          </View>
        ) : null}
      </View>
      {toast}
    </ToolbarPage>
  );
}

/**
 * The fixed width keeps the publish button the same size whatever its label or loading state; the
 * save line takes the rest.
 */
const styles = StyleSheet.create({ overKeyboard: { paddingBottom: Spacing.md }, publish: { width: 148 } });
