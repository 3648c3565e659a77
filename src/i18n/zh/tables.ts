/*
 * Gathers the Chinese tables into one record, keyed by namespace. It holds no texts itself; a
 * lookup goes from the namespace to the table imported from the file of that name.
 */
import type { Namespace } from '../languages';
import type { Translated } from '../translated';
import { activation } from './activation';
import { agent } from './agent';
import { artifact } from './artifact';
import { auth } from './auth';
import { bounty } from './bounty';
import { chat } from './chat';
import { comments } from './comments';
import { common } from './common';
import { discover } from './discover';
import { engagement } from './engagement';
import { inbox } from './inbox';
import { me } from './me';
import { onboarding } from './onboarding';
import { poll } from './poll';
import { post } from './post';
import { privacy } from './privacy';
import { tasks } from './tasks';
import { wallet } from './wallet';
import { world } from './world';

/**
 * The mapped type asks for an entry per Namespace, so a forgotten or unknown one fails to compile.
 * The shorthand entries make the import's name the key.
 */
export const zh: { readonly [N in Namespace]: Translated<N> } = {
  common,
  world,
  post,
  comments,
  inbox,
  engagement,
  activation,
  agent,
  discover,
  me,
  onboarding,
  artifact,
  poll,
  auth,
  chat,
  wallet,
  tasks,
  bounty,
  privacy,
};
