// Does what the router's own entry does, but lets a route be retried if its code could not be fetched.
import '@expo/metro-runtime';
import { ExpoRoot } from 'expo-router';
import { ctx } from 'expo-router/_ctx';
import { renderRootComponent } from 'expo-router/build/renderRootComponent';
import { createElement } from 'react';
import { withRetry } from './lateRoute';

const routes = Object.assign((file: string) => withRetry(() => ctx(file)), ctx);

renderRootComponent(() => createElement(ExpoRoot, { context: routes }));
