import type { BrowserContext, Page } from '@playwright/test';

/** People the backend knows; each has the address `<name>@example.test`. */
export type KnownPerson = 'ada' | 'ben' | 'cleo';

/** Gives a browser a session, without going through the screens. To be called before the app is opened. */
export async function signIn(browser: BrowserContext | Page, person: KnownPerson): Promise<void> {
  const call = async (path: string, form: Record<string, string>) => {
    const response = await browser.request.post(`/auth/v1/client/${path}`, { form });
    if (!response.ok()) throw new Error(`${person} could not sign in: ${await response.text()}`);
    return response.json();
  };
  const { response: attempt } = await call('sign_ins', { identifier: `${person}@example.test` });
  await call(`sign_ins/${attempt.id}/attempt_first_factor`, { strategy: 'email_code', code: '424242' });
  // The app signs everybody out once whose session was made before its present auth version.
  await browser.addInitScript(() => {
    try {
      localStorage.setItem('AUTH_VERSION', 'PRODUCTION_CUSTOM_V1');
    } catch {
      // This also runs in web views, where an error page or a foreign one has no storage.
    }
  });
}
