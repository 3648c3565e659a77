// A phone has all routes in its one bundle, so the router's own entry will do.
import 'expo-router/entry';
