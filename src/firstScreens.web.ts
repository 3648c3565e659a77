// In a browser every route is a script of its own. Those that every start shows come with the entry instead, and so
// does all that they share with other screens: dozens of small requests would take longer than one large one.
import './routes/_layout';
import './routes/(tabs)/_layout';
import './routes/(tabs)/index';
import './routes/(tabs)/world';
