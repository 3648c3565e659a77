import { CodeGenerator, withMainApplication, type ConfigPlugin } from 'expo/config-plugins';
import { copyFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

/** Keeps Android's HTTP client from sending a POST twice and from waiting on a dead connection. */
const withHttpClient: ConfigPlugin = (config) =>
  withMainApplication(config, (mod) => {
    const { modRequest, modResults } = mod;
    const source = join(modRequest.projectRoot, 'plugins/HttpClient.kt');
    copyFileSync(source, join(dirname(modResults.path), 'HttpClient.kt'));
    modResults.contents = CodeGenerator.mergeContents({
      src: modResults.contents,
      newSrc: '    HttpClient.install()',
      tag: 'kestova',
      anchor: /super\.onCreate\(\)/,
      offset: 1,
      comment: '//',
    }).contents;
    return mod;
  });

export default withHttpClient;
