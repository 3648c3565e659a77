// The widget host calls this view as a plain function, outside React, where the compiler's hooks fail.
'use no memo';

import { FlexWidget, ImageWidget, OverlapWidget, TextWidget } from 'react-native-android-widget';
import LIVE_BG from '@/assets/images/desktop/agent_live_bg.png';
import LIVE_ARTWORK from '@/assets/images/desktop/live_badge.png';
import type { WidgetSize } from '@/platform/widgets/widgetHost';
import { resolveNativeDesktopWidgetPayload, type NativeDesktopWidgetPayload } from './payload';

/**
 * The lengths in the markup below are for a square of this side, and `scaled` converts them to the
 * real one. In a cell of 110 by 110 the corner radius 28 becomes 28 * 110 / 166 = 18.55, so 19.
 */
const DESIGN_SIDE = 166;
const CAPTION = 'Agent Live';
/**
 * The text boxes grow only with the square, so the user's font size setting must not enlarge the
 * text inside them. Text that is still too long is cut at its end.
 */
const PLAIN_TEXT = { allowFontScaling: false, truncate: 'END' } as const;

interface LiveViewProps {
  payload: NativeDesktopWidgetPayload;
  widgetWidth: number;
  widgetHeight: number;
}

/** The same live widget as on the agent's desktop, as the largest square that fits its cell. */
export function NativeDesktopWidgetLiveAndroidView({ payload, widgetWidth, widgetHeight }: LiveViewProps) {
  // A payload that fails the check is replaced by the empty one here, so the fields below can be
  // read without further tests.
  const { displayText, timeLabel, pendingDeepLinkUri } =
    resolveNativeDesktopWidgetPayload(payload).widgetLive;
  // The cell need not be square, so the shorter side decides: 250 by 110 gives 110. The lower
  // limit of 1 keeps every length positive if the host reports 0.
  const side = Math.max(1, Math.min(widgetWidth, widgetHeight));
  // Gives whole numbers of at least 1, so small parts don't vanish: the dot of 5 is 3 at side 110,
  // and at side 10 it would round to 0 but stays 1.
  const scaled = (length: number) => Math.max(1, Math.round((length * side) / DESIGN_SIDE));
  const at = (left: number, top: number) => ({ marginLeft: scaled(left), marginTop: scaled(top) });

  // The outer widget fills the whole cell, so a tap beside the square opens the link too. The
  // parts in the overlap lie on top of each other in the order written, so the background image
  // has to stay first.
  return (
    <FlexWidget
      clickAction="OPEN_URI"
      clickActionData={{ uri: pendingDeepLinkUri }}
      accessibilityLabel={`${CAPTION}: ${displayText}`}
      style={{
        width: 'match_parent',
        height: 'match_parent',
        alignItems: 'center',
        justifyContent: 'center',
      }}
    >
      <OverlapWidget
        style={{
          width: side,
          height: side,
          backgroundColor: '#F4F4F2',
          borderRadius: scaled(28),
          overflow: 'hidden',
        }}
      >
        <ImageWidget image={LIVE_BG} imageWidth={side} imageHeight={side} radius={scaled(28)} />
        <ImageWidget
          image={LIVE_ARTWORK}
          imageWidth={scaled(39)}
          imageHeight={scaled(21)}
          style={at(24, 19)}
        />
        <FlexWidget
          style={{
            ...at(138, 32),
            width: scaled(5),
            height: scaled(5),
            borderRadius: scaled(3),
            backgroundColor: '#DF3326',
          }}
        />
        <FlexWidget
          style={{
            ...at(24, timeLabel ? 53 : 61),
            width: scaled(118),
            height: scaled(58),
            flexGap: scaled(8),
          }}
        >
          {timeLabel ? (
            <TextWidget
              {...PLAIN_TEXT}
              text={timeLabel}
              maxLines={1}
              style={{ fontSize: scaled(10), color: '#8C8A84' }}
            />
          ) : null}
          <TextWidget
            {...PLAIN_TEXT}
            text={displayText}
            maxLines={2}
            style={{ fontSize: scaled(12), color: '#E6E6E6' }}
          />
        </FlexWidget>
        <TextWidget
          {...PLAIN_TEXT}
          text={CAPTION}
          maxLines={1}
          style={{
            marginTop: scaled(139),
            width: side,
            textAlign: 'center',
            fontSize: scaled(10),
            fontWeight: '600',
            color: '#878787',
          }}
        />
      </OverlapWidget>
    </FlexWidget>
  );
}

/**
 * Both the store's redraw and the task handler draw through this function, so the two can't
 * differ.
 */
export const liveView = (payload: NativeDesktopWidgetPayload, { width, height }: WidgetSize) => (
  <NativeDesktopWidgetLiveAndroidView payload={payload} widgetWidth={width} widgetHeight={height} />
);
