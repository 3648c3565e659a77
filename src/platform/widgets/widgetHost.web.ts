/*
 * Simulates Android's home screen in the browser, with each placed widget as a fixed `aside` over
 * the page. Placing, resizing or removing one on the simulated phone reports a task to the
 * registered handler, whose `render` draws the given view into that widget's frame.
 * `widgetHost.update` redraws a placed widget without a task. Both ways share the `placed` map,
 * keyed by name.
 */
import type { JSX } from 'react';
import { buildWidgetTree } from 'react-native-android-widget/lib/module/api/build-widget-tree';
import { simulate } from '../phone.web';
import { drawWidgetTree } from './drawWidgetTree.web';
import type { WidgetHost, WidgetSize, WidgetTask } from './widgetHost';

declare global {
  interface SimulatedPhone {
    /** Shows one widget of each name over the app's upper left corner. Calls resolve when it is drawn. */
    homeScreen: {
      place(name: string, size: WidgetSize): Promise<void>;
      resize(name: string, size: WidgetSize): Promise<void>;
      remove(name: string): Promise<void>;
    };
  }
}

interface PlacedWidget {
  frame: HTMLElement;
  size: WidgetSize;
}

const placed = new Map<string, PlacedWidget>();
let handler: ((task: WidgetTask) => Promise<void>) | undefined;

function draw({ frame, size }: PlacedWidget, view: JSX.Element): void {
  Object.assign(frame.style, { width: `${size.width}px`, height: `${size.height}px` });
  frame.replaceChildren(
    drawWidgetTree(buildWidgetTree(view), (uri) => void window.phone?.links.receive(uri)),
  );
}

async function report(name: string, action: WidgetTask['action']): Promise<void> {
  const widget = placed.get(name);
  // The task carries the size of this moment, but `render` keeps the widget itself, so a late
  // render draws at the size set by then. Without a handler or a placed widget the call resolves
  // with nothing done.
  if (widget) await handler?.({ name, action, ...widget.size, render: (view) => draw(widget, view) });
}

simulate('homeScreen', {
  place(name, size) {
    const frame = document.createElement('aside');
    frame.ariaLabel = name;
    frame.style.cssText = 'position: fixed; left: 8px; top: 64px; z-index: 10000';
    document.body.append(frame);
    placed.get(name)?.frame.remove();
    placed.set(name, { frame, size });
    return report(name, 'WIDGET_ADDED');
  },
  resize(name, size) {
    const widget = placed.get(name);
    if (widget) widget.size = size;
    return report(name, 'WIDGET_RESIZED');
  },
  async remove(name) {
    // The handler is told first, since `report` finds a widget only while it is in the map.
    await report(name, 'WIDGET_DELETED');
    placed.get(name)?.frame.remove();
    placed.delete(name);
  },
});

export const widgetHost: WidgetHost = {
  register(given) {
    handler = given;
  },
  async update(name, view) {
    const widget = placed.get(name);
    if (widget) draw(widget, view(widget.size));
  },
};
