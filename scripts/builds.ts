import { createHash } from 'node:crypto';
import {
  cpSync,
  existsSync,
  globSync,
  mkdirSync,
  readFileSync,
  rmSync,
  statSync,
  writeFileSync,
} from 'node:fs';
import { join } from 'node:path';
import { ROOT, run, type Finished } from './processes.ts';

export type Platform = 'web' | 'android';

const folderOf = (platform: Platform) => join(ROOT, 'dist', platform);
export const WEB_ROOT = folderOf('web');

const CONFIGURATION = ['app.config.ts', 'index.ts', 'metro.config.js', 'package-lock.json'];
/** An open page keeps requesting files of the build that it was loaded from. */
const KEEP_OLD_FILES_MS = 60 * 60 * 1000;

/**
 * Bundles the app, unless nothing has changed since the last build, which is replaced only when the new one
 * is complete. The web build works on any port.
 */
export async function build(platform: Platform): Promise<Finished> {
  const folder = folderOf(platform);
  const stamp = join(ROOT, 'dist', `${platform}.built-from`);
  const source = fingerprint();
  if (existsSync(folder) && existsSync(stamp) && readFileSync(stamp, 'utf8') === source) {
    return { succeeded: true, output: 'unchanged' };
  }
  const fresh = join(ROOT, 'dist', `${platform}-${process.pid}`);
  try {
    const finished = await run('expo', ['export', '--platform', platform, '--output-dir', fresh], {
      quiet: true,
      env: { EXPO_NO_TELEMETRY: '1' },
    });
    if (!finished.succeeded) return finished;
    rmSync(stamp, { force: true });
    mkdirSync(folder, { recursive: true });
    cpSync(fresh, folder, { recursive: true });
    removeOldFiles(folder);
    writeFileSync(stamp, source);
    return finished;
  } finally {
    rmSync(fresh, { recursive: true, force: true });
  }
}

/** Changes with everything that a bundle is made of: sources, assets, configuration and build settings. */
function fingerprint(): string {
  const hash = createHash('sha256');
  const files = globSync(['src/**/*.*', 'assets/**/*.*', ...CONFIGURATION], { cwd: ROOT });
  for (const file of files.toSorted()) {
    if (/\.test\.tsx?$|__mocks__/.test(file)) continue;
    const entry = statSync(join(ROOT, file), { throwIfNoEntry: false });
    hash.update(`${file} ${entry?.mtimeMs} ${entry?.size}\n`);
  }
  for (const [name, value] of Object.entries(process.env).toSorted()) {
    if (/^(KESTOVA|EXPO_PUBLIC|GOOGLE_SERVICES)_/.test(name)) hash.update(`${name}=${value}\n`);
  }
  return hash.digest('hex');
}

function removeOldFiles(folder: string): void {
  const oldest = Date.now() - KEEP_OLD_FILES_MS;
  for (const file of globSync('**/*', { cwd: folder })) {
    const path = join(folder, file);
    const entry = statSync(path);
    if (entry.isFile() && entry.mtimeMs < oldest) rmSync(path);
  }
}
