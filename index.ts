import './src/platform/simulation';
import './src/shell/analytics/startAnalytics';
import './src/firstScreens';
import './src/shell/entry/entry';
