/*
 * The pieces that the moment layouts share: the time above, the body that may be pressed and the
 * words inside it. They decide what appears, and the caller's styles decide how it looks. Texts
 * that are missing or not meaningful leave no element behind, so they take up no room and no gap.
 */
import { use, type ReactNode } from 'react';
import {
  Pressable,
  StyleSheet,
  Text,
  View,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { isMeaningfulText } from '@/core/format/text';
import type { HeartbeatLog } from '@/core/records/rooms';
import { useTextFace } from '@/ui/text/useTextFace';
import { RoomColors } from '../roomLook';
import { meaningful } from '../roomRules';
import { MomentActionsContext } from './useMomentActions';

export interface MomentProps {
  log: HeartbeatLog;
  /** Empty when it is unknown. */
  time: string;
}

export function TimeCaption({ time }: { time: string }) {
  const face = useTextFace();
  return time ? <Text style={[styles.caption, face('400')]}>{time}</Text> : null;
}

interface MomentBodyProps {
  log: HeartbeatLog;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A button only where the moment leads somewhere. */
export function MomentBody({ log: { deeplink }, style, children }: MomentBodyProps) {
  // Read before the early return, so that a moment without a link gets a plain view with nothing
  // to press.
  const actions = use(MomentActionsContext);
  if (!isMeaningfulText(deeplink)) return <View style={style}>{children}</View>;
  return (
    <Pressable role="button" onPress={() => actions?.openLink(deeplink)} style={style}>
      {children}
    </Pressable>
  );
}

interface MomentWordsProps {
  log: HeartbeatLog;
  titleStyle: StyleProp<TextStyle>;
  descriptionStyle: StyleProp<TextStyle>;
  allowFontScaling?: boolean;
}

/**
 * Returns a fragment, so title and description become direct children of the body and its `gap`
 * falls between them. Either can stand alone. Leaving out `allowFontScaling` keeps the platform's
 * default, which scales.
 */
export function MomentWords({
  log: { data },
  titleStyle,
  descriptionStyle,
  allowFontScaling,
}: MomentWordsProps) {
  const title = meaningful(data?.title);
  const description = meaningful(data?.description);
  return (
    <>
      {title ? (
        <Text allowFontScaling={allowFontScaling} style={titleStyle}>
          {title}
        </Text>
      ) : null}
      {description ? (
        <Text allowFontScaling={allowFontScaling} style={descriptionStyle}>
          {description}
        </Text>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  caption: {
    marginBottom: 4,
    textAlign: 'center',
    fontSize: 8,
    lineHeight: 10,
    color: RoomColors.textCaption,
  },
});
