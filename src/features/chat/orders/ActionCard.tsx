/*
 * Gives cards about a piece of work their common frame: title, time and status on top, the
 * caller's content below, and the actions under a divider. Touches are split by layers. A
 * pressable fills the whole card behind the content, the summary lets touches fall through to it,
 * and the action buttons lie above it and take their own.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useFormats } from '@/core/format/useFormats';
import type { ChatMessage } from '@/core/records/chat';
import { useTextStyles } from '@/ui/text/useTextStyles';
import { inkBlackAlpha, quietInk, Radius, Spacing, Typography } from '@/ui/tokens';
import { AGENT_FRAME } from '../messages/sideColors';
import {
  LONG_PRESS_MS,
  useMessageMenuAnchor,
  type OnLongPressMessage,
} from '../messages/useMessageMenuAnchor';

export interface CardMessageProps {
  message: ChatMessage;
  onLongPressMessage?: OnLongPressMessage;
}

interface ActionCardProps extends CardMessageProps {
  title: string;
  status: string;
  /**
   * Colours the dot alone; the status text keeps its own colour.
   */
  dotColor: string;
  /** What a tap beside the actions does. */
  tap?: { label: string; onPress: () => void };
  /** Stands under the header, and takes no touches. */
  children: ReactNode;
  /**
   * With a falsy value the divider goes too.
   */
  actions: ReactNode;
}

/** The frame of a card about a piece of work: where it stands, and what the user can do. */
export function ActionCard(props: ActionCardProps) {
  const { message, title, status, dotColor, tap, children, actions } = props;
  const text = useTextStyles();
  const timeLabel = useFormats().formatContextualTime(message.createdAt);
  // The ref sits on the outer view, not on the pressable that notices the long press, so the menu
  // is placed by the bounds of the whole card.
  const { anchorRef, onLongPress } = useMessageMenuAnchor(message, props.onLongPressMessage);
  // The pressable has to be the first child, as later siblings are drawn over it. It stays mounted
  // without `tap` to catch the long press, but is then hidden from screen readers and taken out of
  // the tab order.
  return (
    <View ref={anchorRef} testID="chat-action-card" style={styles.card}>
      {/* Behind the content: screen readers don't reach buttons within a button. */}
      <Pressable
        accessible={tap !== undefined}
        role={tap && 'button'}
        aria-label={tap?.label}
        tabIndex={tap ? 0 : -1}
        onPress={tap?.onPress}
        onLongPress={onLongPress}
        delayLongPress={LONG_PRESS_MS}
        style={StyleSheet.absoluteFill}
      />
      <View style={styles.summary}>
        <View style={styles.header}>
          <View style={styles.heading}>
            {title ? (
              <Text numberOfLines={1} style={text.bodyStrong}>
                {title}
              </Text>
            ) : null}
            {timeLabel ? <Text style={styles.time}>{timeLabel}</Text> : null}
          </View>
          <View style={styles.chip}>
            <View style={[styles.dot, { backgroundColor: dotColor }]} />
            <Text numberOfLines={1} style={[text.caption, styles.status]}>
              {status}
            </Text>
          </View>
        </View>
        {children}
      </View>
      {actions ? (
        <View style={styles.actions}>
          <CardDivider />
          {actions}
        </View>
      ) : null}
    </View>
  );
}

export const CardDivider = () => <View style={styles.divider} />;

/**
 * `none` on the summary covers its children as well, so a button placed there could not be
 * pressed. `box-none` on the actions lets just the gaps between the buttons through. In a parent
 * 400 wide, 94% would be 376, so the card stops at 360; at 350 it is 329.
 */
const styles = StyleSheet.create({
  card: {
    width: '94%',
    maxWidth: 360,
    gap: Spacing.md,
    padding: 14,
    ...AGENT_FRAME,
  },
  summary: { gap: Spacing.md, pointerEvents: 'none' },
  header: { flexDirection: 'row', alignItems: 'flex-start', gap: Spacing.sm },
  heading: { flex: 1, gap: 2 },
  time: { ...Typography.Tag, color: quietInk },
  chip: {
    maxWidth: '50%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: Spacing.sm,
    paddingVertical: 3,
    borderRadius: Radius.pill,
    backgroundColor: inkBlackAlpha(0.05),
  },
  dot: { width: 6, height: 6, borderRadius: 3 },
  status: { flexShrink: 1, fontSize: 11 },
  actions: { gap: Spacing.md, pointerEvents: 'box-none' },
  divider: { height: StyleSheet.hairlineWidth, backgroundColor: inkBlackAlpha(0.1) },
});
