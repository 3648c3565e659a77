// npm run serve: the built web app and the local backend together on one port, 4000 unless PORT names another.
import { build, WEB_ROOT } from './builds.ts';
import { run } from './processes.ts';

const built = await build('web');
if (built.succeeded) {
  // The backend prints "ready" and its address once it accepts requests. It then runs until it is stopped.
  process.exitCode = 0;
  const backend = await run('node', ['backend/main.ts'], { env: { WEB_ROOT } });
  if (!backend.succeeded) process.exitCode = 1;
} else {
  console.error(built.output);
  process.exitCode = 1;
}
