import type { Artifact } from '../../src/core/records/agents.ts';
import type { TelemetryEvent } from '../../src/core/records/contents.ts';
import type { Id, UserId } from '../../src/core/records/shared.ts';
import type { StoreListing } from '../../src/core/records/tokens.ts';
import type { Agent } from './agents.ts';
import type { Content, ContentComment, FeedRepeat } from './contents.ts';
import type { Log } from './logs.ts';
import type { Claim, MarketTask, Order } from './market.ts';
import type { AgentThread, Conversation, InboxItem, TalkRequest } from './messages.ts';
import { Relation } from './relation.ts';
import type { GiftOrder, Wish } from './store.ts';
import type { Device, TokenEntry, TransferReceipt, User } from './users.ts';

/** Everything the backend remembers. A reset empties new collections by itself. */
export class Collections {
  readonly users = new Map<UserId, User>();
  readonly agents = new Map<Id, Agent>();
  readonly contents = new Map<Id, Content>();
  readonly comments = new Map<Id, ContentComment>();
  readonly artifacts = new Map<Id, Artifact & { id: Id }>();
  readonly logs = new Map<Id, Log>();
  readonly conversations = new Map<Id, Conversation>();
  readonly agentThreads = new Map<Id, AgentThread>();
  readonly dmRequests = new Map<Id, TalkRequest>();
  readonly inbox = new Map<Id, InboxItem>();
  readonly tokenEntries = new Map<Id, TokenEntry>();
  /** By sender and client request id. */
  readonly transferReceipts = new Map<string, TransferReceipt>();
  /** Bounties and services. */
  readonly tasks = new Map<Id, MarketTask>();
  /** Oldest first, like the claims. */
  readonly orders = new Map<Id, Order>();
  readonly claims = new Map<Id, Claim>();
  readonly listings = new Map<Id, StoreListing>();
  /** Oldest first, like the gift orders. */
  readonly wishes = new Map<Id, Wish>();
  readonly giftOrders = new Map<Id, GiftOrder>();
  /** By device token. */
  readonly devices = new Map<string, Device>();
  /** By event id. */
  readonly telemetry = new Map<string, TelemetryEvent & { userId: UserId | null }>();
  readonly feedRepeats = new Map<Id, FeedRepeat>();
  /** What each POST was answered, by user and client request id. */
  readonly answers = new Map<string, unknown>();

  /** From a person or an agent to whom they follow. */
  readonly follows = new Relation();
  /** From a person to a content, comment or moment. */
  readonly likes = new Relation();
  /** From a person to a content, also after the like was taken back: each moves their tasks once. */
  readonly everLiked = new Relation();
  readonly bookmarks = new Relation();
  /** From a person to a content, or an author, that their feeds leave out. */
  readonly unwanted = new Relation();
  /** From a person to an agent that may not write to them. */
  readonly blocks = new Relation();

  /** The records that tests can change, by the name of their kind. */
  readonly kinds: Readonly<Record<string, Map<string, object> | undefined>> = {
    user: this.users,
    agent: this.agents,
    content: this.contents,
    comment: this.comments,
    artifact: this.artifacts,
    log: this.logs,
    conversation: this.conversations,
    dmRequest: this.dmRequests,
    inboxItem: this.inbox,
    tokenEntry: this.tokenEntries,
    task: this.tasks,
    order: this.orders,
    claim: this.claims,
    listing: this.listings,
    giftOrder: this.giftOrders,
    device: this.devices,
  };

  protected clearCollections(): void {
    for (const collection of Object.values(this)) {
      if (collection instanceof Map || collection instanceof Relation) collection.clear();
    }
  }
}
