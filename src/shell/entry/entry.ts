// A phone's bundle contains all routes, so none can fail to load and the router's own entry will do.
import 'expo-router/entry';
