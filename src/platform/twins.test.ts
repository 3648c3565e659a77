import { existsSync, globSync } from 'node:fs';

/**
 * The bundler tries `.web.ts` and `.ts` before `.web.tsx`: beside `alert.ts`, an `alert.web.tsx` would be
 * ignored, and the browser would silently get the phone's module.
 */
test('browser twins have the ending of the phone file', () => {
  const twins = globSync('src/**/*.web.{ts,tsx}');
  expect(twins).toContain('src/platform/screens/alert.web.tsx');
  const otherEnding = (twin: string) =>
    twin.endsWith('x') ? twin.replace('.web.tsx', '.ts') : twin.replace('.web.ts', '.tsx');
  expect(twins.filter((twin) => existsSync(otherEnding(twin)))).toEqual([]);
});
