/*
 * Ties a route to a component's life: mounting `OpenSheet` registers the options and pushes the
 * sheet's path, and unmounting dismisses it. The registry carries the options across, since the
 * path holds only an id.
 */
import { useRouter } from 'expo-router';
import { useEffect, useEffectEvent, useRef } from 'react';
import { buildCommentSheetPath } from '@/navigation/paths';
import { useFocusedRoute } from '@/navigation/routeParams';
import { useAgentSpectatorMode } from '@/ui/spectatorMode';
import {
  dismissCommentSheet,
  registerCommentSheet,
  updateCommentSheet,
  type CommentSheetOptions,
} from '../sheet/sheetRegistry';

export interface CommentBottomSheetProps extends CommentSheetOptions {
  visible: boolean;
}

/** Opens the comments over the current screen while `visible`. Renders nothing: the sheet is a route. */
export function CommentBottomSheet({ visible, ...options }: CommentBottomSheetProps) {
  return visible ? <OpenSheet {...options} /> : null;
}

function OpenSheet(props: CommentSheetOptions) {
  const router = useRouter();
  const { href } = useFocusedRoute();
  const isSpectator = useAgentSpectatorMode();
  const sheetId = useRef<string | null>(null);
  const currentOptions = useEffectEvent(() => ({ ...props, readOnly: props.readOnly || isSpectator }));

  // Must stand before the opening effect: on the first run there is no id yet, and registering
  // passes the options anyway. Later it runs whenever the parent renders, because `props` is then
  // a new object.
  useEffect(() => {
    if (sheetId.current) updateCommentSheet(sheetId.current, currentOptions());
  }, [props, isSpectator]);

  const open = useEffectEvent(() => {
    // Registered before the push, so the options are there when the route looks up its id.
    const id = registerCommentSheet(currentOptions(), href);
    sheetId.current = id;
    router.push(buildCommentSheetPath(id));
    return () => dismissCommentSheet(id);
  });
  useEffect(() => open(), []);

  return null;
}
