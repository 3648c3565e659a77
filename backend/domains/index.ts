import type { Domain } from '../operations.ts';
import { account } from './account.ts';
import { activation } from './activation.ts';
import { agents } from './agents.ts';
import { contents } from './contents.ts';
import { feed } from './feed.ts';
import { home } from './home.ts';
import { inbox } from './inbox.ts';
import { onboarding } from './onboarding.ts';
import { oracle } from './oracle.ts';
import { rooms } from './rooms.ts';
import { search } from './search.ts';
import { tasks } from './tasks.ts';
import { telemetry } from './telemetry.ts';
import { uploads } from './uploads.ts';

/** Every operation the backend answers. A new file of handlers is one line here. */
export const domains: readonly Domain[] = [
  ...[account, activation, agents, contents, feed, home, inbox],
  ...[onboarding, oracle, rooms, search, tasks, telemetry, uploads],
];
