import { createHash } from 'node:crypto';
import { getConfig } from 'expo/config';
import { getDefaultConfig } from 'expo/metro-config';

const root = import.meta.dirname;
const config = getDefaultConfig(root);

// Browser bundles carry the app configuration inside one of their modules. Metro would keep serving that module
// from its cache after a build setting has changed, so the cache belongs to the configuration it was made with.
const { exp } = getConfig(root, { isPublicConfig: true });
config.cacheVersion = createHash('sha256').update(JSON.stringify(exp)).digest('hex');

// A module runs at the first use of one of its names, not when it is imported: the start pays only for what it uses.
// What must run in any case needs a bare `import './name'`. Jest doesn't inline, so only journeys show a mistake.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});

export default config;
