import preset from 'jest-expo/android/jest-preset.js';

/** Packages that need transpiling, besides those that the preset lists. */
const more =
  '@shopify/flash-list|@clerk|posthog-react-native|react-native-web|html2canvas-pro|markdown-to-jsx|unicode-segmenter|';

/** Compiles with the React compiler, as phone builds do, so that tests run with the same memoisation. */
const transform = Object.fromEntries(
  Object.entries(preset.transform).map(([files, transformer]) => {
    if (!Array.isArray(transformer)) return [files, transformer];
    const [path, options] = transformer;
    return [files, [path, { ...options, caller: { ...options.caller, supportsReactCompiler: true } }]];
  }),
);

export default {
  preset: 'jest-expo/android',
  transform,
  // The backend's tests run on Node's own runner, the journeys in a browser.
  roots: ['<rootDir>/src'],
  // A busy machine may need a while to load what a test draws.
  testTimeout: 30_000,
  resolver: 'react-native-reanimated/jest/resolver',
  moduleNameMapper: {
    '^@/assets/(.*)$': '<rootDir>/assets/$1',
    '^@/(.*)$': '<rootDir>/src/$1',
    // The preset would take the path from tsconfig.json, which leads to type declarations.
    '^react-native-view-shot$': '<rootDir>/node_modules/react-native-view-shot/src/index.tsx',
    // The package exports `.mjs` files, which Jest doesn't transform.
    '^lucide-react-native/icons/(.*)$': '<rootDir>/node_modules/lucide-react-native/dist/cjs/icons/$1.js',
  },
  setupFiles: ['react-native-gesture-handler/jestSetup', '@shopify/flash-list/jestSetup'],
  setupFilesAfterEnv: ['./jest.setup.js'],
  transformIgnorePatterns: preset.transformIgnorePatterns.map((p) => p.replace('(?!(', '(?!(' + more)),
};
