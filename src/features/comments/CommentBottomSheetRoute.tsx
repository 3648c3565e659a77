import { useRouteParams } from '@/navigation/routeParams';
import { EmptyOverlay } from '@/ui/sheets/EmptyOverlay';
import { CommentSheet } from './sheet/CommentSheet';
import { useCommentSheetRecord } from './sheet/sheetRegistry';

/** The sheet that a `CommentBottomSheet` has asked for. A restored or typed address has no opener, and leaves at once. */
export function CommentBottomSheetRoute() {
  const { sheetId = '' } = useRouteParams();
  const record = useCommentSheetRecord(sheetId);
  return record ? <CommentSheet key={sheetId} sheetId={sheetId} record={record} /> : <EmptyOverlay />;
}
