// npm run views: the shared views side by side in a browser, with long names and texts. `?language=ja` changes the language.
import { freePort, run } from './processes.ts';

const port = await freePort(Number(process.env.PORT ?? 8090));
const { succeeded } = await run('expo', ['start', '--web', '--port', String(port)], {
  env: { KESTOVA_ROUTES: './views/routes', EXPO_NO_TELEMETRY: '1' },
});
process.exitCode = succeeded ? 0 : 1;
