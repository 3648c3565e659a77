// npm run test:unit [names]: the tests without a browser, all or those whose path holds one of the names.
import { appTests, nodeTests } from './unitTests.ts';

const names = process.argv.slice(2);
const app = await appTests(names, false);
const backend = await nodeTests(names, false);
process.exitCode = app.succeeded && backend.succeeded ? 0 : 1;
