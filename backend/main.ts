/*
 * Starts the server with settings from the environment, prints its address once it is ready, and
 * closes it on SIGINT or SIGTERM before the process exits.
 */
import { startServer } from './server.ts';

const { PORT, LISTEN_HOST, WEB_ROOT, METRO_URL } = process.env;
/**
 * An empty PORT counts as unset and gives 4000, while the text "0" passes through as 0.
 */
const port = Number(PORT || 4000);

try {
  const { url, close } = await startServer({
    port,
    host: LISTEN_HOST || undefined,
    webRoot: WEB_ROOT || undefined,
    metroUrl: METRO_URL || undefined,
  });
  console.log(`ready ${url}`);
  const stop = () => void close().then(() => process.exit(0));
  process.once('SIGINT', stop);
  process.once('SIGTERM', stop);
} catch (error) {
  const isTaken = error instanceof Error && 'code' in error && error.code === 'EADDRINUSE';
  console.error(isTaken ? `Port ${port} is in use. Choose another one with PORT.` : error);
  process.exitCode = 1;
}
