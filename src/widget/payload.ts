/*
 * Builds, checks and reads the data that the widget draws. A refresh turns an agent's newest log
 * into a payload, the store keeps that as JSON, and each read passes through the same check before
 * it reaches the view. Whatever fails the check becomes the empty payload, so readers get a
 * complete object.
 */
import { heartbeatLogDisplayText } from '@/core/format/heartbeatLog';
import { formatClock12 } from '@/core/format/time';
import { isRecord, isTextOrNull } from '@/core/format/untyped';
import type { HeartbeatLog } from '@/core/records/rooms';
import i18n from '@/i18n/i18n';
import { WIDGET_LINK_SOURCE } from '@/navigation/links/incomingLinks';
import { buildPendingDeepLinkChain, buildPendingDeepLinkUri } from '@/navigation/links/pendingDeepLink';
import { buildAgentRoomPath } from '@/navigation/paths';
import { APP_ROUTES } from '@/navigation/routes';

/**
 * Stored payloads with another number are read as empty, so raise it when the payload's shape
 * changes.
 */
export const NATIVE_DESKTOP_WIDGET_SCHEMA_VERSION = 1;
/** The widget's name in `app.config.ts`, which declares it to Android. */
export const NATIVE_DESKTOP_WIDGET_LIVE_NAME = 'NativeDesktopWidgetLive';
/** Opens the agent's desktop in full screen, at its live widget. */
export const NATIVE_DESKTOP_WIDGET_HOME_PATH = `${APP_ROUTES.home}?from=${WIDGET_LINK_SOURCE}&layoutState=desktopFullscreen&itemId=widget_live`;

/** Everything the widget shows. Stored, because Android may redraw it while the app has no screen. */
export interface NativeDesktopWidgetPayload {
  schemaVersion: typeof NATIVE_DESKTOP_WIDGET_SCHEMA_VERSION;
  agentId: string | null;
  updatedAt: string;
  widgetLive: {
    latestLiveLogId: string | null;
    displayText: string;
    createdAt: string | null;
    timeLabel: string | null;
    deeplink: string;
    /** What a tap opens. */
    pendingDeepLinkUri: string;
  };
}

/**
 * A function and not a constant, so that the text is translated at each call. The date is the
 * start of 1970, older than that of a real refresh.
 */
export const buildEmptyNativeDesktopWidgetPayload = (): NativeDesktopWidgetPayload => ({
  schemaVersion: NATIVE_DESKTOP_WIDGET_SCHEMA_VERSION,
  agentId: null,
  updatedAt: new Date(0).toISOString(),
  widgetLive: {
    latestLiveLogId: null,
    displayText: i18n.t('nativeDesktopWidget.emptySyncText'),
    createdAt: null,
    timeLabel: null,
    deeplink: NATIVE_DESKTOP_WIDGET_HOME_PATH,
    pendingDeepLinkUri: buildPendingDeepLinkUri(NATIVE_DESKTOP_WIDGET_HOME_PATH),
  },
});

/**
 * Spaces around the id are dropped in the path and the query alike: ' 42 ' gives
 * `agentId=42&from=desktop`.
 */
export function buildNativeDesktopWidgetLiveDeeplink(agentId: string): string {
  const id = agentId.trim();
  return `${buildAgentRoomPath(id)}?${new URLSearchParams({ agentId: id, from: 'desktop' })}`;
}

/**
 * `startedAtMs` is when the refresh began, not when the log was written. Without a log the payload
 * still names the agent, so the store keeps it, which it wouldn't do with the empty one.
 */
export function payloadForLog(
  agentId: string,
  log: HeartbeatLog | null,
  startedAtMs: number,
): NativeDesktopWidgetPayload {
  const deeplink = buildNativeDesktopWidgetLiveDeeplink(agentId);
  // An empty time text becomes null, and the view then leaves out that line. The tap's link holds
  // two paths, the desktop first and the agent's room after it.
  return {
    schemaVersion: NATIVE_DESKTOP_WIDGET_SCHEMA_VERSION,
    agentId,
    updatedAt: new Date(startedAtMs).toISOString(),
    widgetLive: {
      latestLiveLogId: log?.id ?? null,
      displayText: log ? heartbeatLogDisplayText(log) : i18n.t('chat:chat.desktop.widgets.live.empty'),
      createdAt: log?.createdAt ?? null,
      timeLabel: formatClock12(log?.createdAt) || null,
      deeplink,
      pendingDeepLinkUri: buildPendingDeepLinkUri(
        buildPendingDeepLinkChain([NATIVE_DESKTOP_WIDGET_HOME_PATH, deeplink]),
      ),
    },
  };
}

const isText = (value: unknown) => typeof value === 'string';

/**
 * A missing field fails as a wrong type does. Only `agentId`, the log's id and the two times may
 * be null.
 */
function isPayload(value: unknown): value is NativeDesktopWidgetPayload {
  if (!isRecord(value) || !isRecord(value.widgetLive)) return false;
  const live = value.widgetLive;
  return (
    value.schemaVersion === NATIVE_DESKTOP_WIDGET_SCHEMA_VERSION &&
    [value.updatedAt, live.displayText, live.deeplink, live.pendingDeepLinkUri].every(isText) &&
    [value.agentId, live.latestLiveLogId, live.createdAt, live.timeLabel].every(isTextOrNull)
  );
}

export const resolveNativeDesktopWidgetPayload = (value: unknown): NativeDesktopWidgetPayload =>
  isPayload(value) ? value : buildEmptyNativeDesktopWidgetPayload();

/**
 * Null, text cut off in the middle and JSON of another shape all give the empty payload, so
 * callers need no error handling.
 */
export function parseNativeDesktopWidgetPayload(text: string | null): NativeDesktopWidgetPayload {
  try {
    return resolveNativeDesktopWidgetPayload(JSON.parse(text ?? ''));
  } catch {
    return buildEmptyNativeDesktopWidgetPayload();
  }
}
