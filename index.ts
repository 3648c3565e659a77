import './src/shell/analytics/startAnalytics';
import 'expo-router/entry';
