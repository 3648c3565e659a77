// Loads the simulated facilities that tests need in `window.phone` before the app has used them. The others
// appear at their first use, since some load a large package.
import './app/appState';
import './app/idle';
import './app/splash';
import './app/storeReview';
import './app/updates';
import './device/clipboard';
import './device/device';
import './device/deviceLocale';
import './device/keepAwake';
import './files/files';
import './files/photoLibrary';
import './files/pickers';
import './files/transfer';
import './linking/attribution';
import './linking/links';
import './linking/share';
import './linking/urlOpener';
import './notifications/badge';
import './notifications/push';
import './screens/backButton';
import './screens/coveredScreens.web';
import './screens/phoneWindow.web';
import './scrolling/mouseDrag.web';
import './storage';
import './text/keyboard';
