import preset from 'jest-expo/android/jest-preset.js';

/** Packages that ship untranspiled modules, on top of those the preset knows. */
const more =
  '@shopify/flash-list|@clerk|posthog-react-native|react-native-web|html2canvas-pro|markdown-to-jsx|unicode-segmenter|';

/** Tests run what the React compiler makes of the code, as phones do: what it keeps, they keep too. */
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
  resolver: 'react-native-reanimated/jest/resolver',
  moduleNameMapper: {
    '^@/(.*)$': '<rootDir>/src/$1',
    // The preset would follow tsconfig.json to the package's declarations.
    '^react-native-view-shot$': '<rootDir>/node_modules/react-native-view-shot/src/index.tsx',
    // Its modules for bundlers end in .mjs, which Jest leaves as they are.
    '^lucide-react-native/icons/(.*)$': '<rootDir>/node_modules/lucide-react-native/dist/cjs/icons/$1.js',
  },
  setupFiles: ['react-native-gesture-handler/jestSetup', '@shopify/flash-list/jestSetup'],
  setupFilesAfterEnv: ['./jest.setup.js'],
  transformIgnorePatterns: preset.transformIgnorePatterns.map((p) => p.replace('(?!(', '(?!(' + more)),
};
