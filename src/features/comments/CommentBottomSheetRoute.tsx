import { useEffect, useEffectEvent } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { useRouteParams } from '@/navigation/routeParams';
import { useLeaveScreen } from '@/navigation/useLeaveScreen';
import { CommentSheet } from './sheet/CommentSheet';
import { useCommentSheetRecord } from './sheet/sheetRegistry';

/** The sheet that a `CommentBottomSheet` has asked for, over the screen of that opener. */
export function CommentBottomSheetRoute() {
  const { sheetId = '' } = useRouteParams();
  const record = useCommentSheetRecord(sheetId);
  return record ? <CommentSheet key={sheetId} sheetId={sheetId} record={record} /> : <LostSheet />;
}

/** A restored or typed address has no opener, and leaves at once. */
function LostSheet() {
  const leave = useLeaveScreen();
  const leaveAtOnce = useEffectEvent(() => leave());
  useEffect(() => leaveAtOnce(), []);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="Dismiss"
      onPress={() => leave()}
      style={StyleSheet.absoluteFill}
    />
  );
}
