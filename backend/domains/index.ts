import type { Domain } from '../service.ts';
import { uploads } from '../storage/uploads.ts';
import { account } from './account.ts';
import { activation } from './activation.ts';
import { feed } from './feed.ts';
import { home } from './home.ts';
import { inbox } from './inbox.ts';
import { onboarding } from './onboarding.ts';
import { oracle } from './oracle.ts';
import { rooms } from './rooms.ts';
import { search } from './search.ts';
import { tasks } from './tasks.ts';
import { telemetry } from './telemetry.ts';

/** Every operation the backend answers. A new file of handlers is one line here. */
export const domains: readonly Domain[] = [
  { service: 'content', handlers: feed },
  { service: 'content', handlers: rooms },
  { service: 'content', handlers: search },
  { service: 'content', handlers: telemetry },
  { service: 'notification', handlers: inbox },
  { service: 'oracleGate', handlers: oracle },
  { service: 'parent', handlers: account },
  { service: 'parent', handlers: activation },
  { service: 'parent', handlers: home },
  { service: 'parent', handlers: onboarding },
  { service: 'parent', handlers: tasks },
  { service: 'parent', handlers: uploads },
];
