/*
 * Draws a view's element onto a canvas, keeps the PNG as a blob and notes its URI and pixel size
 * for the simulated phone.
 */
import { keepBlob } from '../files/blobs.web';
import { pass, simulate, unhindered, type Hindrance } from '../phone.web';
import type { CapturableView } from './viewCapture';

declare global {
  interface SimulatedPhone {
    viewCapture: Hindrance & { captured: { uri: string; width: number; height: number }[] };
  }
}

const camera = simulate('viewCapture', { ...unhindered, captured: [] });

/** Phones capture a view without the transforms around it; the library would include them. */
function removeTransforms(copy: HTMLElement) {
  // Goes up to the root, because a parent's transform affects the view too. Only the library's
  // copy of the page is changed, not the one on screen.
  for (let element: HTMLElement | null = copy; element; element = element.parentElement)
    element.style.transform = 'none';
}

export async function captureView(view: CapturableView | null): Promise<string> {
  await pass(camera);
  // Also catches null, which is an instance of nothing.
  if (!(view instanceof HTMLElement)) throw new Error('The view is not shown');
  const { default: draw } = await import('html2canvas-pro');
  const canvas = await draw(view, {
    backgroundColor: null,
    logging: false,
    useCORS: true,
    onclone: (_page, copy) => removeTransforms(copy),
  });
  // The browser gives null for a canvas without width or height.
  const png = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/png'));
  if (!png) throw new Error('The view is empty');
  const uri = keepBlob(png);
  camera.captured.push({ uri, width: canvas.width, height: canvas.height });
  return uri;
}
