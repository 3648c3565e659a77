// The router's own entry, except that a route whose code could not be fetched may be tried again.
import '@expo/metro-runtime';
import { ExpoRoot } from 'expo-router';
import { ctx } from 'expo-router/_ctx';
import { renderRootComponent } from 'expo-router/build/renderRootComponent';
import { createElement } from 'react';
import { withRetry } from './lateRoute';

const routes = Object.assign((file: string) => withRetry(() => ctx(file)), ctx);

renderRootComponent(() => createElement(ExpoRoot, { context: routes }));
