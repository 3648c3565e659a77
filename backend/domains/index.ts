import type { Domain } from '../operations.ts';
import { agents } from './agents/agents.ts';
import { home } from './agents/home.ts';
import { models } from './agents/models.ts';
import { agentChats } from './chat/agentChats.ts';
import { conversationMedia } from './chat/media.ts';
import { messages } from './chat/messages.ts';
import { oracle } from './chat/oracle.ts';
import { strangers } from './chat/strangers.ts';
import { comments } from './comments/comments.ts';
import { mentions } from './comments/mentions.ts';
import { artifacts } from './contents/artifacts.ts';
import { contents } from './contents/contents.ts';
import { engagement } from './contents/engagement.ts';
import { feed } from './contents/feed.ts';
import { feedback } from './contents/feedback.ts';
import { polls } from './contents/polls.ts';
import { posts } from './contents/posts.ts';
import { search } from './contents/search.ts';
import { telemetry } from './contents/telemetry.ts';
import { inbox } from './inbox/inbox.ts';
import { marketOrders } from './market/orders.ts';
import { marketTasks } from './market/tasks.ts';
import { account } from './people/account.ts';
import { activation } from './people/activation.ts';
import { follows } from './people/follows.ts';
import { onboarding } from './people/onboarding.ts';
import { tasks } from './people/tasks.ts';
import { logs } from './rooms/logs.ts';
import { rooms } from './rooms/rooms.ts';
import { store } from './store/store.ts';
import { transfers } from './tokens/transfers.ts';
import { wallets } from './tokens/wallets.ts';
import { uploads } from './uploads/uploads.ts';

/** Every operation the backend answers. A new file of handlers is one line here. */
export const domains: readonly Domain[] = [
  account,
  activation,
  agentChats,
  agents,
  artifacts,
  comments,
  contents,
  conversationMedia,
  engagement,
  feed,
  feedback,
  follows,
  home,
  inbox,
  logs,
  marketOrders,
  marketTasks,
  mentions,
  messages,
  models,
  onboarding,
  oracle,
  polls,
  posts,
  rooms,
  search,
  store,
  strangers,
  tasks,
  telemetry,
  transfers,
  uploads,
  wallets,
];
