import { createHash } from 'node:crypto';
import { getConfig } from 'expo/config';
import { getDefaultConfig } from 'expo/metro-config';

const root = import.meta.dirname;
const config = getDefaultConfig(root);

// Browser bundles inline the app configuration. It is part of the cache key, or Metro would serve a stale
// module after a build setting has changed.
const { exp } = getConfig(root, { isPublicConfig: true });
config.cacheVersion = createHash('sha256').update(JSON.stringify(exp)).digest('hex');

// Modules are evaluated when one of their exports is first used, not when they are imported: the app starts
// faster. Side effects that must always run need a bare `import './name'`. Jest doesn't inline requires, so
// only the browser tests show a mistake.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

export default config;
