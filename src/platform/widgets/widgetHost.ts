import type { JSX } from 'react';
import { Platform } from 'react-native';
import { registerWidgetTaskHandler, requestWidgetUpdate } from 'react-native-android-widget';

/** In points. */
export interface WidgetSize {
  width: number;
  height: number;
}

export interface WidgetTask extends WidgetSize {
  name: string;
  action: 'WIDGET_ADDED' | 'WIDGET_UPDATE' | 'WIDGET_RESIZED' | 'WIDGET_DELETED' | 'WIDGET_CLICK';
  render(view: JSX.Element): void;
}

/** The widgets of this app on the home screen. */
export interface WidgetHost {
  /** The handler also runs in the background, without any screen. */
  register(handler: (task: WidgetTask) => Promise<void>): void;
  /** Re-renders every placed widget of this name. */
  update(name: string, view: (size: WidgetSize) => JSX.Element): Promise<void>;
}

const androidHost: WidgetHost = {
  register: (handler) =>
    registerWidgetTaskHandler(({ widgetInfo: { widgetName, width, height }, widgetAction, renderWidget }) =>
      handler({ name: widgetName, width, height, action: widgetAction, render: renderWidget }),
    ),
  update: (widgetName, view) => requestWidgetUpdate({ widgetName, renderWidget: view }),
};

const noHost: WidgetHost = { register: () => undefined, update: async () => undefined };

export const widgetHost: WidgetHost = Platform.OS === 'android' ? androidHost : noHost;
