/*
 * Keeps the payload as JSON under a key of its agent, next to a pointer that names the active
 * agent. Changes go to storage first and to the widget host second, and reads follow the pointer.
 */
import { storage } from '@/platform/storage';
import { widgetHost } from '@/platform/widgets/widgetHost';
import { liveView } from './NativeDesktopWidgetLiveAndroidView';
import {
  buildEmptyNativeDesktopWidgetPayload,
  NATIVE_DESKTOP_WIDGET_LIVE_NAME,
  parseNativeDesktopWidgetPayload,
  type NativeDesktopWidgetPayload,
} from './payload';

const payloadKey = (agentId: string) => `nativeDesktopWidgetStore:${agentId}`;
const ACTIVE_AGENT_KEY = 'nativeDesktopWidgetStore:activeAgentId';
const EMPTY_PAYLOAD_KEY = 'nativeDesktopWidgetStore:emptyPayload';

const refreshNativeDesktopWidgetPlatform = (payload: NativeDesktopWidgetPayload) =>
  widgetHost.update(NATIVE_DESKTOP_WIDGET_LIVE_NAME, (size) => liveView(payload, size));

/** Stores what the widget shows, and redraws it after each change. `refresh.ts` serialises the changes. */
export const nativeDesktopWidgetStore = {
  async write(payload: NativeDesktopWidgetPayload): Promise<void> {
    const { agentId } = payload;
    // Without an agent there is no key to store under, so nothing is stored or redrawn.
    if (!agentId) return;
    // If this fails, the error goes to the caller and the widget isn't redrawn.
    await storage.multiSet({ [ACTIVE_AGENT_KEY]: agentId, [payloadKey(agentId)]: JSON.stringify(payload) });
    await refreshNativeDesktopWidgetPlatform(payload);
  },

  async readActive(): Promise<NativeDesktopWidgetPayload> {
    const agentId = await storage.getItem(ACTIVE_AGENT_KEY);
    // Missing or malformed text is read as the empty payload.
    return parseNativeDesktopWidgetPayload(
      await storage.getItem(agentId ? payloadKey(agentId) : EMPTY_PAYLOAD_KEY),
    );
  },

  async clear(emptyPayload = buildEmptyNativeDesktopWidgetPayload()): Promise<void> {
    const agentId = await storage.getItem(ACTIVE_AGENT_KEY);
    // The pointer is read before it is removed, because it names the payload to delete.
    await storage.multiRemove(agentId ? [ACTIVE_AGENT_KEY, payloadKey(agentId)] : [ACTIVE_AGENT_KEY]);
    await storage.setItem(EMPTY_PAYLOAD_KEY, JSON.stringify(emptyPayload));
    await refreshNativeDesktopWidgetPlatform(emptyPayload);
  },
};
