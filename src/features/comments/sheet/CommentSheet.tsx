/*
 * Draws a sheet with a comment thread and, unless the record is read-only, a composer under it.
 * `useCommentSheet` holds the open state and hands out one set of props for the thread and one for
 * the composer, so the two meet only through that hook. The surface gets `close` for the wish to
 * close and `leave` for the moment it has closed.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useTranslation } from '@/i18n/i18n';
import { leavesDragDownToSheet } from '@/platform/scrolling/scrollTop';
import { SheetSurface, type SheetSurroundings } from '@/ui/sheets/SheetSurface';
import { Radius } from '@/ui/tokens';
import { CommentComposer } from '../shared/CommentComposer';
import { CommentThread } from '../shared/CommentThread';
import type { CommentSheetRecord } from './sheetRegistry';
import { useCommentSheet } from './useCommentSheet';

/**
 * With the keyboard up the inset counts as 0, both in the height and in the space below a
 * read-only thread.
 */
const insetBelow = ({ bottomInset, isKeyboardUp }: SheetSurroundings) => (isKeyboardUp ? 0 : bottomInset);
/**
 * In a window 800 high with an inset of 34 this gives 496 + 34 = 530, and 496 while the keyboard
 * is up.
 */
const heightOf = (around: SheetSurroundings) => Math.round(around.windowHeight * 0.62) + insetBelow(around);

export function CommentSheet({ sheetId, record }: { sheetId: string; record: CommentSheetRecord }) {
  const { t } = useTranslation('comments');
  const { readOnly } = record;
  const sheet = useCommentSheet(sheetId, record);
  // Set by the thread and read by both the surface and the list style, so that the two go by the
  // same scroll state.
  const [isScrolled, setIsScrolled] = useState(false);

  return (
    <SheetSurface
      label={t('title')}
      closeAccessibilityLabel="Dismiss comments"
      isOpen={sheet.isOpen}
      onClose={sheet.close}
      onClosed={sheet.leave}
      height={heightOf}
      // The composer keeps its own distance from the lower edge.
      spaceBelow={readOnly ? insetBelow : () => 0}
      handle="dragsSheet"
      isContentScrolled={isScrolled}
      dim={0.4}
      openMs={260}
      closeMs={200}
      style={styles.sheet}
    >
      <CommentThread
        {...sheet.threadProps}
        onMentionPress={record.onMentionPress}
        caption={record.caption}
        onCaptionAuthorPress={record.onCaptionAuthorPress}
        readOnly={readOnly}
        onScrolled={setIsScrolled}
        listStyle={!isScrolled && leavesDragDownToSheet}
      />
      {readOnly ? null : (
        <CommentComposer
          {...sheet.composerProps}
          focusRequest={sheet.focusRequest}
          isShown={sheet.isOpen}
          onBeforeRequireLogin={sheet.closeAtOnce}
          loginRedirectTo={record.originPath}
          keyboardAvoidingEnabled={false}
        />
      )}
      {sheet.toast}
    </SheetSurface>
  );
}

const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: Radius.card, borderTopRightRadius: Radius.card },
});
