import type { ComponentRef } from 'react';
import type { View } from 'react-native';
import { captureRef } from 'react-native-view-shot';
import { toFileUri } from './fileUri';

/** Needs `collapsable={false}`, or Android may have no native view for it. */
export type CapturableView = ComponentRef<typeof View>;

/**
 * Renders a view into a temporary PNG file, at the screen's density, and returns its URI. The picture is
 * complete even if the view is off screen, or scaled or clipped by its parents. Its photos must be `CapturableImage`s.
 */
export async function captureView(view: CapturableView | null): Promise<string> {
  if (!view) throw new Error('The view is not shown');
  return toFileUri(await captureRef({ current: view }, { format: 'png', quality: 1, result: 'tmpfile' }));
}
