import { withGradleProperties, type ConfigPlugin } from 'expo/config-plugins';

/** Sets a value of `gradle.properties`, in place of the one that new projects have. */
export const withGradleProperty: ConfigPlugin<{ key: string; value: string }> = (config, { key, value }) =>
  withGradleProperties(config, (mod) => {
    mod.modResults = mod.modResults.filter((each) => each.type !== 'property' || each.key !== key);
    mod.modResults.push({ type: 'property', key, value });
    return mod;
  });
