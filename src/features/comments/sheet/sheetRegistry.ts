import { create } from 'zustand';
import type { ContentAnalyticsContext } from '@/core/analytics/contentAnalytics';
import type { MentionRef } from '@/core/records/contents';
import type { Id } from '@/core/records/shared';
import type { CommentCaption, CommentReplyTarget, CommentSource, ComposerMode } from '../shared/commentTypes';

/** What a screen asks of its comment sheet. */
export interface CommentSheetOptions {
  source: CommentSource;
  /** Of a moment its `commentContentId`. */
  contentId: Id;
  focusCommentId?: Id;
  /** The counts that a posted comment is added to. An opener that doesn't know them leaves them out. */
  baselineCommentCount?: number;
  baselineMentionCount?: number;
  /** Called once for each sheet; the opener then turns `visible` off. */
  onClose: () => void;
  onMentionPress?: (mention: MentionRef) => void;
  /** The composer takes the focus. */
  openMode?: ComposerMode;
  caption?: CommentCaption | null;
  onCaptionAuthorPress?: () => void;
  initialReplyTarget?: CommentReplyTarget;
  analyticsContext?: ContentAnalyticsContext;
  onCommentPosted?: () => void;
  readOnly?: boolean;
}

export interface CommentSheetRecord extends CommentSheetOptions {
  /** Where a guest returns to after signing in. */
  originPath: string;
  /** The opener has been hidden or is gone: the sheet is to close. */
  isDismissed: boolean;
}

/** Joins openers and sheet routes: callbacks don't fit into a route's parameters, so only an id travels there. */
const useRegistry = create<Readonly<Record<string, CommentSheetRecord>>>()(() => ({}));

let sheetCount = 0;

export const useCommentSheetRecord = (sheetId: string): CommentSheetRecord | null =>
  useRegistry((records) => (Object.hasOwn(records, sheetId) ? records[sheetId] : undefined)) ?? null;

/** Gives the new sheet's id. */
export function registerCommentSheet(options: CommentSheetOptions, originPath: string): string {
  sheetCount += 1;
  const sheetId = `comment-sheet-${Date.now()}-${sheetCount}`;
  useRegistry.setState({ [sheetId]: { ...options, originPath, isDismissed: false } });
  return sheetId;
}

export function updateCommentSheet(sheetId: string, options: CommentSheetOptions): void {
  const record = useRegistry.getState()[sheetId];
  if (!record) return;
  const { originPath, isDismissed } = record;
  useRegistry.setState({ [sheetId]: { ...options, originPath, isDismissed } });
}

export function dismissCommentSheet(sheetId: string): void {
  const record = useRegistry.getState()[sheetId];
  if (record) useRegistry.setState({ [sheetId]: { ...record, isDismissed: true } });
}

export function removeCommentSheet(sheetId: string): void {
  const { [sheetId]: removed, ...others } = useRegistry.getState();
  if (removed) useRegistry.setState(others, true);
}
