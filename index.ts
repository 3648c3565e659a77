import './src/shell/startAnalytics';
import 'expo-router/entry';
