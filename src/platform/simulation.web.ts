// The facilities of the simulated phone that a journey may read or drive before the app has used them. Any other
// appears at its first use: that is the place for those that bring a large package along.
import './appState';
import './attribution';
import './backButton';
import './badge';
import './clipboard';
import './coveredScreens.web';
import './device';
import './deviceLocale';
import './files';
import './idle';
import './keepAwake';
import './keyboard';
import './links';
import './phoneWindow.web';
import './photoLibrary';
import './pickers';
import './push';
import './secureStore';
import './share';
import './splash';
import './storage';
import './storeReview';
import './transfer';
import './updates';
import './urlOpener';
