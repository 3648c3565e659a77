// npm run gallery [-- --lang=all] [-- --only=name] [-- --width=360]: phone-sized screenshots of every screen.
import { chromium, devices, type Browser, type BrowserContext, type Page } from '@playwright/test';
import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { parseArgs } from 'node:util';
import { Backend } from '../e2e/tools/backend.ts';
import { browserOptions } from '../e2e/tools/browser.ts';
import { skipPopups } from '../e2e/tools/popups.ts';
import { signIn } from '../e2e/tools/signIn.ts';
import { supportedLanguages } from '../src/i18n/languages.ts';
import { build } from './builds.ts';
import { galleryPictures, type Picture } from './galleryAddresses.ts';
import { ROOT } from './processes.ts';

const PAGES_AT_ONCE = 6;
const MOST_PICTURES = 8;
const FOLDER = join(ROOT, 'build/gallery');

interface Shot {
  picture: Picture;
  language: string;
  file: string;
  /** Where the app redirected to; empty if it stayed. */
  landedOn: string;
  /** Errors of the page, its console and the screenshot. */
  problems: readonly string[];
}

const { values: options } = parseArgs({
  options: {
    lang: { type: 'string', default: 'en' },
    only: { type: 'string', default: '' },
    width: { type: 'string', default: '390' },
  },
});
const languages = options.lang === 'all' ? supportedLanguages : options.lang.split(',');
const pictures = galleryPictures(ROOT).filter(({ route }) => route.includes(options.only));

const built = await build('web');
if (!built.succeeded) {
  console.error(built.output);
  process.exit(1);
}
mkdirSync(FOLDER, { recursive: true });
const backend = await Backend.start();
const browser = await chromium.launch(browserOptions());
try {
  const shots: Shot[] = [];
  for (const language of languages) shots.push(...(await photograph(browser, language)));
  const page = join(FOLDER, 'index.html');
  writeFileSync(page, indexPage(shots));
  const failed = shots.filter(({ problems }) => problems.length > 0).length;
  console.log(`${shots.length} pictures, ${failed} with problems: ${pathToFileURL(page)}`);
} finally {
  await browser.close();
  backend.stop();
}

async function photograph(browser: Browser, language: string): Promise<readonly Shot[]> {
  const phone = {
    ...devices['Pixel 7'],
    viewport: { width: Number(options.width), height: 844 },
    deviceScaleFactor: 2,
    locale: language,
    baseURL: backend.url,
  };
  const guest = await browser.newContext(phone);
  const ada = await browser.newContext(phone);
  await Promise.all([skipPopups(guest), skipPopups(ada), signIn(ada, 'ada')]);
  const waiting = [...pictures];
  const shots: Shot[] = [];
  await Promise.all(
    Array.from({ length: PAGES_AT_ONCE }, async () => {
      for (let picture = waiting.shift(); picture; picture = waiting.shift()) {
        shots.push(await shoot(picture.isForGuests ? guest : ada, picture, language));
      }
    }),
  );
  await Promise.all([guest.close(), ada.close()]);
  return shots;
}

async function shoot(context: BrowserContext, picture: Picture, language: string): Promise<Shot> {
  const wanted = picture.address.replaceAll('{origin}', encodeURIComponent(backend.url));
  const file = `${picture.route.replaceAll('/', '.')}.${language}.png`;
  const problems: string[] = [];
  const page = await context.newPage();
  page.on('pageerror', (error) => problems.push(error.message));
  page.on('console', (message) => message.type() === 'error' && problems.push(message.text()));
  try {
    await page.goto(wanted);
    await page.waitForFunction(() => window.phone?.splash?.visible === false);
    // A screen that never becomes idle, such as one that plays a video, is captured as it is.
    await page.waitForLoadState('networkidle', { timeout: 5000 }).catch(() => undefined);
  } catch (error) {
    problems.push(String(error));
  }
  try {
    writeFileSync(join(FOLDER, file), await steadyPicture(page));
  } catch (error) {
    problems.push(String(error));
  }
  const { pathname, search } = new URL(page.url());
  const address = decodeURI(pathname + search);
  await page.close();
  return {
    picture,
    language,
    file,
    landedOn: address === decodeURI(wanted) ? '' : address,
    problems,
  };
}

/** Repeats until two screenshots are equal: animations have ended, and no part of the page is missing. */
async function steadyPicture(page: Page): Promise<Buffer> {
  let picture = await page.screenshot();
  for (let attempt = 0; attempt < MOST_PICTURES; attempt++) {
    const next = await page.screenshot();
    if (next.equals(picture)) return next;
    picture = next;
  }
  return picture;
}

function indexPage(shots: readonly Shot[]): string {
  const escape = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');
  const figure = ({ picture, language, file, landedOn, problems }: Shot) => `
    <figure>
      <a href="${encodeURIComponent(file)}"><img src="${encodeURIComponent(file)}" alt="" loading="lazy"></a>
      <figcaption>${escape(picture.route)} · ${language}
        ${landedOn && `<small>went to ${escape(landedOn)}</small>`}
        ${problems.map((problem) => `<pre>${escape(problem)}</pre>`).join('')}
      </figcaption>
    </figure>`;
  const inOrder = shots.toSorted((a, b) => a.picture.route.localeCompare(b.picture.route));
  return `<!doctype html>
<meta charset="utf-8">
<title>Every screen</title>
<style>
  body { display: flex; flex-wrap: wrap; gap: 24px; margin: 24px; font: 14px system-ui; background: #eee }
  figure { width: 260px; margin: 0 } img { width: 100%; border-radius: 16px; background: #fff }
  small { display: block; color: #666 } pre { white-space: pre-wrap; color: #b00; max-height: 12em; overflow: auto }
</style>
${inOrder.map(figure).join('')}
`;
}
