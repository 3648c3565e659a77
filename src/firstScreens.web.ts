// In the browser build every route is a chunk of its own. The routes that every start shows are bundled with
// the entry, and so is all code that they share with others: one large request beats dozens of small ones.
import './routes/_layout';
import './routes/(tabs)/_layout';
import './routes/(tabs)/index';
import './routes/(tabs)/world';
