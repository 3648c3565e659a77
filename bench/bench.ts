// npm run bench [names]: the measures in `measures/`, all or those whose file holds one of the names, in one table.
// A whole run takes many minutes, so each figure is also printed as it comes.
// The figures are for reading: only a measure that breaks fails the run.
import { chromium } from '@playwright/test';
import { readdirSync } from 'node:fs';
import { basename, join } from 'node:path';
import { Backend } from '../e2e/tools/backend.ts';
import { browserOptions } from '../e2e/tools/browser.ts';
import { build, WEB_ROOT } from '../scripts/builds.ts';
import { ROOT, run } from '../scripts/processes.ts';
import { BenchPhone } from './BenchPhone.ts';
import { lineOf, tableOf, type Figure } from './figures.ts';
import { Session, type Lab, type Measure } from './Session.ts';

const BARE_APP = join(import.meta.dirname, 'bare');
const BARE_ROOT = join(ROOT, 'dist/bare');

const wanted = process.argv.slice(2);
const known = readdirSync(join(import.meta.dirname, 'measures')).map((file) => basename(file, '.ts'));
const names = known.filter((name) => wanted.length === 0 || wanted.some((part) => name.includes(part)));
if (names.length === 0) {
  console.error(`There is no such measure. These exist: ${known.join(', ')}.`);
  process.exit(1);
}

const built = [
  await build('web'),
  await run('expo', ['export', '--platform', 'web', '--output-dir', BARE_ROOT], {
    cwd: BARE_APP,
    quiet: true,
  }),
];
for (const { succeeded, output } of built) {
  if (succeeded) continue;
  console.error(output);
  process.exit(1);
}

const [backend, bare] = [await Backend.start(WEB_ROOT), await Backend.start(BARE_ROOT)];
process.on('exit', () => [backend, bare].forEach(({ stop }) => stop()));
const lab: Lab = { browser: await chromium.launch(browserOptions()), backend, bareUrl: bare.url };

const figures: Figure[] = [];
for (const name of names) {
  console.log(`Measuring ${name}.`);
  await backend.control('reset');
  const phone = await BenchPhone.open(lab.browser, backend.url);
  try {
    const { default: measure }: { default: Measure } = await import(`./measures/${name}.ts`);
    await measure(
      new Session(lab, phone, (figure) => {
        console.log(`  ${lineOf(figure)}`);
        figures.push({ ...figure, name: `${name} · ${figure.name}` });
      }),
    );
  } catch (error) {
    console.error(error);
    process.exitCode = 1;
  }
  await phone.close();
}
await lab.browser.close();
console.log(`\n${tableOf(figures)}`);
process.exit();
