import { createHash } from 'node:crypto';
import { getConfig } from 'expo/config';
import { getDefaultConfig } from 'expo/metro-config';

const root = import.meta.dirname;
const config = getDefaultConfig(root);

// Browser bundles carry the app configuration inside one of their modules. Metro would keep serving that module
// from its cache after a build setting has changed, so the cache belongs to the configuration it was made with.
const { exp } = getConfig(root, { isPublicConfig: true });
config.cacheVersion = createHash('sha256').update(JSON.stringify(exp)).digest('hex');

export default config;
