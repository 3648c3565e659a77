import type { BrowserContext, Page } from '@playwright/test';

/**
 * Lets the app start as on a phone that has seen the greetings and has had its popup of the day. To be called before
 * the app is opened; disposing of the answer takes it back.
 */
export const skipPopups = (browser: BrowserContext | Page) =>
  browser.addInitScript(() => {
    // Blank pages and web views may have no storage.
    if (window.origin === 'null' || window !== window.top) return;
    for (const popup of ['welcome_home', 'inner_world', 'native_desktop_widget_guide']) {
      localStorage.setItem(`@popups/seen_${popup}`, 'true');
    }
    // Swedes write a day as the app does: 2025-03-05.
    localStorage.setItem('@popups/last_shown_date', new Date().toLocaleDateString('sv'));
  });
