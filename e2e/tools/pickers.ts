import type { Page } from '@playwright/test';

/** Has the library's picker answer with one of the backend's pictures. */
export const choosePicture = (page: Page): Promise<void> =>
  page.evaluate(async () => {
    const picture = await (await fetch('/media/posts/pond.jpg')).blob();
    window.phone?.pickers.choices.push([new File([picture], 'pond.jpg', { type: 'image/jpeg' })]);
  });
