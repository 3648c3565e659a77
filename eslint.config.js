import { readdirSync } from 'node:fs';
import { defineConfig, globalIgnores } from 'eslint/config';
import expo from 'eslint-config-expo/flat.js';

/**
 * The folders of `src` in their order of dependence. Each imports only from those before it, and so does each
 * folder of `core`. A feature imports only from the `shared` folder of earlier features.
 */
const rooms = ['platform', 'i18n', 'core', 'navigation', 'ui', 'features', 'widget', 'shell', 'routes'];
const core = [
  ...['records', 'format', 'analytics', 'commands', 'stores', 'session'],
  ...['api', 'lists', 'realtime', 'media', 'locale'],
];
const features = [
  ...['accounts', 'comments', 'bounty', 'tokens', 'chat', 'feed', 'agent-room'],
  ...['agent-creation', 'agent-profile', 'content', 'inbox', 'me', 'agent-apps'],
];

/** One restricted zone for each folder of `parent`: it can't import from the folders after it. */
function inOrder(parent, names) {
  const folders = readdirSync(parent, { withFileTypes: true }).filter((entry) => entry.isDirectory());
  const unplaced = folders.filter(({ name }) => !names.includes(name)).map(({ name }) => `${parent}/${name}`);
  return [
    ...names.slice(0, -1).map((name, index) => ({
      target: `${parent}/${name}`,
      from: names.slice(index + 1).map((later) => `${parent}/${later}`),
      message: `${parent}/${name} stands before it. Hand it in from above, or move what both need further down.`,
    })),
    ...unplaced.map((folder) => ({
      target: './src',
      from: folder,
      message: `${folder} has no place in the order of dependence yet (eslint.config.js).`,
    })),
  ];
}

const orderOfDependence = [...inOrder('./src', rooms), ...inOrder('./src/core', core)];

const betweenFeatures = [
  ...inOrder('./src/features', features),
  ...features.slice(1).map((name, index) => ({
    target: `./src/features/${name}`,
    from: features.slice(0, index + 1).map((earlier) => `./src/features/${earlier}`),
    except: ['./shared'],
    message: 'Features share only what lies in their folder `shared`.',
  })),
];

const aroundTheApp = [
  {
    target: './src',
    from: ['./backend', './bench', './e2e', './scripts'],
    message: 'The app stands on its own; only tests start the backend.',
  },
  {
    target: './e2e',
    from: ['./bench', './scripts'],
    message: 'Scripts and measures stand on the tools of the journeys, never the other way round.',
  },
  {
    target: './backend',
    from: './src',
    except: ['./core/records'],
    message: 'The backend shares nothing with the app but the wire records.',
  },
];

const restrictedPaths = (...zones) => ({
  'import/no-restricted-paths': ['error', { basePath: import.meta.dirname, zones: zones.flat() }],
});

/** Packages that browsers lack or run differently. Import their wrappers in `platform` instead. */
const behindThePlatform = [
  ...['@react-native-async-storage/async-storage', 'expo-application', 'expo-audio', 'expo-clipboard'],
  ...['expo-device', 'expo-document-picker', 'expo-file-system', 'expo-image-picker', 'expo-keep-awake'],
  ...['expo-localization', 'expo-media-library', 'expo-notifications', 'expo-sharing'],
  ...['expo-splash-screen', 'expo-store-review', 'expo-tracking-transparency', 'expo-updates'],
  ...[
    '@react-native-community/datetimepicker',
    'posthog-react-native',
    'react-native-appsflyer',
    'react-native-device-info',
  ],
  ...['expo-video', 'html2canvas-pro', 'react-native-audio-api', 'react-native-view-shot'],
  'react-native-webview',
];
const restrictedImports = {
  '@typescript-eslint/no-restricted-imports': [
    'error',
    {
      paths: [
        ...behindThePlatform.map((name) => ({
          name,
          allowTypeImports: true,
          message: 'Use its module in src/platform.',
        })),
        {
          name: 'react-native',
          importNames: ['Alert', 'AppState', 'BackHandler', 'Linking', 'RefreshControl', 'Share'],
          message: 'Use its module in src/platform.',
        },
        {
          name: '@shopify/flash-list',
          importNames: ['FlashList'],
          message: 'Use its module in src/platform.',
        },
        {
          name: 'expo-router',
          importNames: ['useGlobalSearchParams', 'useLocalSearchParams'],
          message: 'They decode twice; navigation/routeParams reads parameters.',
        },
      ],
    },
  ],
};

/**
 * Expo's rules without its settings and globals: these are long lists, and the import rules would serialise
 * them again for each import.
 */
const rules = expo.map(({ settings, languageOptions: { globals, ...languageOptions } = {}, ...rest }) => ({
  ...rest,
  languageOptions,
}));

export default defineConfig([
  globalIgnores(['dist', 'build', 'android', 'ios', '.cache', '.expo', 'assets/art']),
  rules,
  {
    settings: {
      react: { version: '19' },
      'import/extensions': ['.ts', '.tsx'],
      'import/ignore': ['/node_modules/'],
      'import/parsers': { '@typescript-eslint/parser': ['.ts', '.tsx'] },
      'import/resolver': { typescript: { project: './tsconfig.json' } },
    },
  },
  {
    files: ['**/*.{ts,tsx}'],
    rules: {
      // TypeScript checks these, and faster.
      'import/export': 'off',
      'import/named': 'off',
      'import/namespace': 'off',
      'import/no-unresolved': 'off',
      'no-undef': 'off',
      // A constant and the type of its values may share a name.
      '@typescript-eslint/no-redeclare': 'off',
      // `{}` means "no additional fields" in generic records.
      '@typescript-eslint/no-empty-object-type': 'off',
      'import/no-named-as-default': 'off',

      'import/order': [
        'error',
        {
          groups: [['builtin', 'external'], 'internal', 'parent', ['sibling', 'index']],
          pathGroups: [{ pattern: '@/**', group: 'internal' }],
          alphabetize: { order: 'asc', caseInsensitive: true },
        },
      ],
      'import/no-cycle': ['error', { ignoreExternal: true }],
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/no-non-null-assertion': 'error',
      ...restrictedPaths(orderOfDependence, betweenFeatures, aroundTheApp),
    },
  },
  {
    files: ['src/**/*.{ts,tsx}'],
    ignores: ['src/platform/**', 'src/**/*.test.{ts,tsx}'],
    rules: {
      ...restrictedImports,
      'no-restricted-syntax': [
        'error',
        {
          selector: 'JSXAttribute[name.name="accessibilityState"]',
          message: 'Browsers never see it. Both worlds know aria-selected, aria-disabled and the like.',
        },
        {
          selector: 'JSXAttribute[name.name=/^(adjustsFontSizeToFit|onTextLayout|onMomentumScrollEnd)$/]',
          message: 'Browsers ignore it. Use FittedText, LineCounter or useScrollRest of src/platform.',
        },
        {
          selector: 'JSXOpeningElement[name.name="Text"] > JSXAttribute[value.value="link"]',
          message: 'It would ignore the Enter key. Use TextLink of src/platform.',
        },
        {
          selector:
            ':not(FunctionDeclaration[id.name="ScreenModal"] *) > JSXOpeningElement[name.name="Modal"]',
          message: 'It would stay over a page that a link opens. Use ScreenModal of src/ui.',
        },
      ],
    },
  },
  {
    files: ['**/*.{js,mjs}'],
    languageOptions: {
      globals: Object.fromEntries(Object.getOwnPropertyNames(globalThis).map((name) => [name, 'readonly'])),
    },
  },
  { files: ['jest.setup.js'], languageOptions: { globals: { jest: 'readonly', require: 'readonly' } } },
  {
    // Code on Node reads `process.env` at run time; only bundles have the values inlined.
    ignores: ['src/**'],
    rules: {
      'expo/no-env-var-destructuring': 'off',
      'expo/no-dynamic-env-var': 'off',
      // Playwright's fixtures destructure `{}` and call a `use` that isn't React's.
      'no-empty-pattern': 'off',
      'react-hooks/rules-of-hooks': 'off',
    },
  },
  {
    // Tests may import from later folders, up to the real backend.
    files: ['src/**/*.test.{ts,tsx}', 'src/**/__mocks__/**'],
    rules: {
      // `jest.mock` stands before the import of the mocked module.
      'import/first': 'off',
      ...restrictedPaths(betweenFeatures),
    },
  },
]);
