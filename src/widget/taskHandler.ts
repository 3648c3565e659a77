import { getAuthIdentity } from '@/core/session/identity';
import { widgetHost, type WidgetTask } from '@/platform/widgets/widgetHost';
import { liveView } from './NativeDesktopWidgetLiveAndroidView';
import { nativeDesktopWidgetStore } from './nativeDesktopWidgetStore';
import { NATIVE_DESKTOP_WIDGET_LIVE_NAME } from './payload';
import { refreshNativeDesktopWidget } from './refresh';

async function handleWidgetTask(task: WidgetTask): Promise<void> {
  if (task.name !== NATIVE_DESKTOP_WIDGET_LIVE_NAME || task.action === 'WIDGET_DELETED') return;
  // In the background there is no session, and the server would see a guest without an agent.
  if (getAuthIdentity().isAuthenticated)
    await refreshNativeDesktopWidget({ force: true }).catch(() => undefined);
  task.render(liveView(await nativeDesktopWidgetStore.readActive(), task));
}

export const registerNativeDesktopWidgets = (): void => widgetHost.register(handleWidgetTask);
