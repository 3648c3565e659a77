// npm run test:e2e [names]: the browser tests (journeys), all or those whose path contains a name.
import { build } from './builds.ts';
import { journeys } from './journeys.ts';

console.log('Building the web app.');
const built = await build('web');
if (!built.succeeded) console.error(built.output);
const finished = built.succeeded && (await journeys(process.argv.slice(2), false));
process.exitCode = finished && finished.succeeded ? 0 : 1;
