import './src/platform/simulation';
import './src/shell/analytics/startAnalytics';
import './src/firstScreens';
import './src/shell/entry/entry';
import { registerNativeDesktopWidgets } from './src/widget/taskHandler';

registerNativeDesktopWidgets();
