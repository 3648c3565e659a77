import type { ComponentRef } from 'react';
import type { View } from 'react-native';
import { captureRef } from 'react-native-view-shot';
import { toFileUri } from './fileUri';

/** It needs `collapsable={false}`, or Android may leave it out of the native views. */
export type CapturableView = ComponentRef<typeof View>;

/**
 * Draws a view into a temporary PNG file and gives its address: whole and at the screen's density, also when it
 * lies off the screen or its parents scale or clip it.
 */
export async function captureView(view: CapturableView | null): Promise<string> {
  if (!view) throw new Error('The view is not shown');
  return toFileUri(await captureRef({ current: view }, { format: 'png', quality: 1, result: 'tmpfile' }));
}
